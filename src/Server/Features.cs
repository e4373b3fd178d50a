/*
 * Builds the features of one server, which GameServer's constructor asks for once and then opens
 * one by one, each as its own piece of work. Features reach each other through GameServer.Get,
 * which looks for the exact class among them.
 */
namespace Strivane.Server;

/// <summary>All that the server does, one feature on a line. They open, and hear of a new line, in this order.</summary>
static class Features
{
    /// <summary>
    /// The whole array exists before GameServer keeps any of it, so a feature's constructor can't
    /// Get another one. From Open on it can, though those further down haven't opened yet.
    /// </summary>
    public static Feature[] Of(GameServer server) =>
    [
        new SessionLog(server),
        new SwitchPanel(server),
        new RemoteConfiguration(server),
        new VersionedTables(server),
        new SignIn(server),
        new Providers(server),
        new Profile(server),
        new AccountDeletion(server),
        new Sanctions(server),
        new Equipment(server),
        new FirstMatch(server),
        new OfflinePlay(server),
        new TrickShots(server),
        new SandboxStock(server),
        new DoubleUp(server),
        new DailyReward(server),
        new SpinWheel(server),
        new VideoLadders(server),
        new Rescue(server),
        new QueenChest(server),
        new Chests(server),
        new Goals(server),
        new LevelUp(server),
        new UpdateBonus(server),
        new PowerUpShop(server),
        new Purchases(server),
        new Pictures(server),
        new Inbox(server),
        new Pages(server),
        new Challenges(server),
        new Lobbies(server),
        new Search(server),
        new OneAgainstOne(server),
        new RoomCodes(server),
        new TeamLobbies(server),
        new TeamSearch(server),
        new TeamRooms(server),
        new TeamMatches(server),
        new HousePlayers(server),
        new Voices(server),
    ];
}
