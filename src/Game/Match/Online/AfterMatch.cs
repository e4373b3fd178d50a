using Reason = Strivane.Game.EventGameSync.GameOverReasonType;

namespace Strivane.Game;

/// <summary>What the results of the online modes do alike once a match is over.</summary>
public static class AfterMatch
{
    /// <summary>Seconds for which the result shows that all have agreed to a rematch.</summary>
    const float HandOver = 1.5f;

    static GameManager Hub => GameManager.Instance;

    extension(OnlineScene scene)
    {
        /// <summary>The latest record, to keep: that of a rematch overwrites the scene's while the result is still shown.</summary>
        public EventGameSync.Data CopyOfRecord()
        {
            var copy = Json.Read<EventGameSync.Data>(Json.Write(scene.Record));
            copy.Number();
            return copy;
        }

        /// <summary>The match wasn't played to its end.</summary>
        public bool IsAbandoned => scene.Record.pGameOverReasonType is Reason.TurnExausted or Reason.OpponentLeft;

        /// <summary>Offers the starter pack on the way home, if it is due. True if it was: closing it then leads on.</summary>
        public bool OfferStarterPack()
        {
            if (!Hub.dataManager.checkAdForShowing.CanShowStarterPack()) return false;
            PopupPriority.Offer(100, PriorityPanelState.StarterPackPanel, PopupAnimationType.Flash);
            scene.Hud!.EnableFirework(false);
            return true;
        }

        /// <summary>
        /// From the result to the screen on which the players pay in. The scene runs it, for it ends by hiding the result.
        /// </summary>
        /// <param name="reportedAs">The kind of match, for the report.</param>
        /// <param name="tiles">The players on the result.</param>
        public IEnumerable<Wait> ShowRematchPlayerJoining(string reportedAs, params IEnumerable<ResultTile> tiles)
        {
            foreach (var tile in tiles) tile.ShowPlayAgainMsg();
            yield return Wait.Seconds(HandOver);
            if (scene.IsLeft) yield break;
            Hub.firebaseManager.FireRematchStart(reportedAs, scene.Join.gameType, scene.Join.lobbyId);
            scene.ShowScreen(Screens.ScreenRematchPlayerJoining);
        }
    }
}
