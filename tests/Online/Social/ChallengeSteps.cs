/*
 * Steps that drive a TestGame through the friend-challenge screens, added to it as extension
 * members for the tests to share. Some click as a player would; others call the game or the server
 * directly to skip the way there. Those that wait step the game until a condition holds or the
 * seconds run out, and then fail with the given message.
 */
using Panel = Strivane.Game.MainMenuUIPanelState;

namespace Strivane.Game.Tests;

/// <summary>How friends come to one table.</summary>
public static class ChallengeSteps
{
    /// <summary>
    /// Accept is the friend's yes on the banner. Play comes afterwards on the challenger's side, as
    /// the last word that begins the match.
    /// </summary>
    public const string Accept = "BtnRequestAccepted", Decline = "BtnChallengeDecline", Play = "PlayButton";

    extension(TestGame game)
    {
        public HeaderNotificationManager Banners => game.App.Get<HeaderNotificationManager>();

        /// <summary>Sends a challenge without the screens that lead to it.</summary>
        public void Challenge(TestGame friend, string lobby = "1", string gameType = GameType.freeStyle)
        {
            var id = friend.Id;
            Action<Reply> answered = SocketPVPChallenge.SendChallengeCallback;
            game.Do(() => SocketPVPChallenge.SendChallengeAPI(gameType, lobby, id, "", TeamUpRoomMode.GLOBLE, answered));
        }

        /// <summary>Steps until a banner says these words.</summary>
        public void UntilBanner(string words, float seconds = 15) =>
            game.Until(() => game.Banners.Words().Contains(words), seconds, $"No banner said \"{words}\"");

        // Both parts are needed: the flag tells of a banner that holds the queue, the list of
        // those that still wait behind it.
        public void UntilNoBanner(float seconds = 15) =>
            game.Until(() => game.Banners is { isNotificationInQue: false, mainNotificationList: [] }, seconds, "A banner holds the queue");

        /// <summary>Makes the two buddies, as if they had been for long.</summary>
        public void Befriend(World world, TestGame other)
        {
            // The link is made on the server first, so that the lists both games then ask for
            // already contain it. The short wait gives the answers time to arrive.
            var server = world.Server;
            var mine = game.Id;
            var theirs = other.Id;
            server.Do(() => server.Get<Server.Buddies>().Link(server.Players[mine], server.Players[theirs]));
            foreach (var one in new[] { game, other }) one.Do(() => MySocketManager.Instance.eventMyBuddyList.GetList(0));
            world.Wait(0.2);
        }

        /// <summary>Lets the player into the lounge among friends, where his level doesn't count, and lets his game know.</summary>
        public void EnterLounge()
        {
            // Level and coins are copied last, because Qualify and the change of level alter the
            // player they are read from.
            game.Change(VipTable.Qualify);
            game.Change(player => player.Level = 1);
            game.Profile.loginType = LoginType.Google;
            game.Profile.level = game.Player.Level;
            game.Profile.coins = game.Player.Coins;
        }

        public void OpenFriends(string tab)
        {
            game.Click("BtnPVP");
            game.Click($"ImgTopButtons/{tab}");
        }

        public void OpenRoomCodes()
        {
            game.App.Get<IntroSceneCanvas>().isPVPCreateRoomAvailable = true;
            game.OpenAs(OMPGameType.PlayWithPrivateCode, Panel.PanelPrivateRoomCode);
        }

        public void JoinRoom(string code)
        {
            // Emptied first, so that the typed code stands alone and isn't added to an earlier
            // one.
            game.Do(() => ((InputField)game.See("InputFieldCode")).Text = "");
            game.Click("InputFieldCode/Field");
            game.Type(code);
            game.Click("BtnJoin");
        }
    }
}
