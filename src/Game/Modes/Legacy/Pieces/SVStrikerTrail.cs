namespace Strivane.Game.Modes.Legacy;

/// <summary>The trail behind a moving striker; the player's own is the one of his profile.</summary>
public sealed class SVStrikerTrail(BaseController controller)
{
    StrikerTrailHandler Trail => controller.Table.Board.Trail;

    public void Show()
    {
        var isOthersTurn = controller is GameController { IsHumansTurn: false };
        Trail.SetColor(isOthersTurn ? -1 : GameManager.Instance.dataManager.PlayerProfileData.trail);
        Trail.Show();
    }

    public void Hide() => Trail.Hide();
}
