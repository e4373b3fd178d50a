namespace Strivane.Game.Inbox;

/// <summary>The places in the game to which an entry can lead. The server's table has their numbers.</summary>
public enum InboxNavigation
{
    NONE = -1,
    GO_TO_STRIKER = 0,
    GO_TO_PUCK = 1,
    GO_TO_FRAME = 2,
    GO_TO_AVATAR = 3,
    GO_TO_POWERUP = 4,
    GO_TO_STORE_CASH = 5,
    GO_TO_STORE_COIN = 6,
    GO_TO_STORE_CHEST = 7,
    GO_TO_STORE_OFFER = 8,
    GO_TO_MENU = 9,
    GO_TO_1v1 = 10,
    GO_TO_2v2 = 11,
    GO_TO_COM = 12,
    GO_TO_TRICKSHOT = 13,
    GO_TO_PASS_PLAY = 14,
    GO_TO_SANDBOX = 15,
    GO_TO_SPIN_WHEEL = 16,
    GO_TO_GOAL = 17,
    GO_TO_REFER_EARN = 18,
    GO_TO_WATCH_AD = 19,
    GO_TO_FRIEND = 20,
    GO_TO_1v1_FREE = 21,
    GO_TO_1v1_BW = 22,
    GO_TO_2v2_FREE = 23,
    GO_TO_2v2_BW = 24,
    GO_TO_FRIEND_RECENT = 25,
    GO_TO_VIP = 26,
}
