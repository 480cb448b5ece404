import type { PersonGroup } from './PersonService'
import type { Code } from './rows'

/** What the message service does for chats. */
export interface Chats {
  /** The person's chat groups, in one piece. */
  GetMessageGroupList(ask: { groupType: 1 }): readonly ChatGroup[]
  /** The chat that everybody in the firm reads. */
  GetCorvaneTeam(ask: object): ChatGroupInfo
  /** The chat with a person or a group. Two people who have never talked may have none, or one with the id 0. */
  GetUserByID(ask: { uid: string; uname?: string; type: ChatTarget['conversationType'] }): ChatGroupInfo
  GetGoupModel(ask: { GroupId: number }): ChatGroupInfo
  /** Makes a group, or gives one another name, picture or members. The answer is the group. */
  AddMessageGroup2(ask: SavedGroup): ChatGroupInfo
  /** By initial. */
  GetGroupMemberList(ask: { GroupId: number; keyword?: string }): readonly PersonGroup[]
  /** "0" keeps its messages quiet, "1" lets them raise notices. */
  UpdateMessageGroupDisturb(ask: { groupId: number; disturbFlag: '0' | '1' }): boolean
  ExitMessageGroup(ask: { id: number }): boolean
  DeleteMessageGroup(ask: { id: number }): boolean
  /** The server tells the cloud anew who is in the group. */
  RefreshMessageGroup(ask: { id: number }): boolean

  SendMessage2(
    ask: SentChat,
  ): { SendId?: number; MessageID?: number } & Partial<Pick<ChatGroupInfo, 'GroupId' | 'GroupName' | 'GroupType'>>
  GetMessageAndGroup(ask: { messageId: number; groupId: number }): { Message?: ChatRow; Group?: ChatGroupInfo }
  /** Forwards a chat message, or a file on its own. */
  TransmitMessage(ask: {
    /** 0 when a file goes alone. */
    messageId: number
    /** People, or one chat group when `type` is 1. */
    psnIds: string
    type: 0 | 1
    /** Only from the file viewer. */
    fileId?: number
    leave: string
  }): boolean
}

export interface ChatGroup {
  GroupId: number
  GroupName?: string
  /** A path on the firm server, which may begin with ".." and have backslashes; empty without a picture. */
  GroupPhoto?: string
}

export interface ChatGroupInfo extends ChatGroup {
  /** 0 two people alone, 1 a group, 3 the whole firm; 3 and 4 can only be read. */
  GroupType?: Code
  /** Ids and names, joined by commas in the same order; of two people alone the smaller id first. */
  UserIds?: string
  UserNames?: string
  /** Who made it. */
  AddPsnID?: number
  /** 1: its messages raise notices. */
  DisturbFlag?: Code
  /** The record that it belongs to. */
  RelationId?: number
  RelationTable?: string
  CreateDate?: string
  UpdateDate?: string
  /** The last message. */
  Title?: string
  MessageContent?: string
  PersonID?: number
  PersonName?: string
  AddDate?: string
  UnRead?: number
}
export interface SavedGroup {
  /** Empty for a new one. */
  groupId: string
  groupName: string
  userIds: string
  userNames: string
  /** A new picture. */
  fileIds?: string
  /** The picture that it has already. */
  groupPhoto?: string
}

/** Who or what a chat is with: the firm's id, "_" and the id of a person or a group. */
export interface ChatTarget {
  conversationType: 'PRIVATE' | 'GROUP'
  targetId: string
}
export interface ChatQuery extends ChatTarget {
  p: number
  s: number
}
export interface ChatRow {
  /** Before the server has it: the milliseconds at which it was written. */
  MessageID: number
  /** Says of a file, a picture and a recording what it is, and is the title of a notice. */
  Title?: string
  MessageContent?: string
  PersonID?: number
  PersonName?: string
  AddDate?: string
  /** 142 somebody has written it; all others are notices. */
  MessageType?: Code
  /** 0 delivered, 1 on its way, 4 failed. */
  MessageState?: Code
  /** Joined by "|", in the same order. */
  FileIds?: string
  FileNames?: string
  FileUrls?: string
  /** The record that a notice is about. */
  RelationId?: number
  RelationTable?: string
  RelationStatus?: Code
  /** The chats that it stands in, joined by commas. */
  GroupIds?: string
}
export interface SentChat extends ChatTarget {
  sendId: number
  objectName: string
  content: string
  fileIds?: string
  /** JSON text: what travels with the message through the cloud. */
  extra: string
}

/** A message as the cloud brings it. */
export interface ChatMessage {
  /** RC:TxtMsg, RC:ImgMsg, RC:VcMsg. */
  objectName?: string
  conversationType?: ChatTarget['conversationType'] | 'SYSTEM'
  /** Of two people alone: the other one. */
  targetId?: string
  /** Milliseconds since 1970. */
  sentTime?: number
  receivedTime?: number
  content?: {
    text?: string
    title?: string
    imageUrl?: string
    voicePath?: string
    /** The JSON text of a `ChatExtra`. */
    extra?: string
  }
}
/** The envelope of a message: whom and what it is about, as the firm knows it. To the cloud it is only a text. */
export interface ChatExtra {
  /** The server's id of the message; before it has one, the same as `sendid`. */
  id?: Code
  sendid?: Code
  type?: Code
  userid?: Code
  username?: string
  userphoto?: string
  groupid?: Code
  groupname?: string
  grouptype?: Code
  groupphoto?: string
  grouprelid?: number
  groupreltable?: string
  groupuserids?: string
  /** Whom it mentions, joined by commas; "all" is everybody. */
  alertids?: Code
  /** Anything but 1 makes it silent. */
  alertflag?: Code
  title?: string
  /** Takes the place of the message's text. */
  content?: string
  /** Seconds of a recording. */
  duration?: Code
  files?: readonly ChatFile[]
  /** The record that a notice is about. */
  relid?: Code
  reltable?: string
  status?: Code
  /** JSON text. */
  other?: string
}
export interface ChatFile {
  /** 0 while it is only on the phone. */
  fileid: number
  filename: string
  fileurl: string
}
