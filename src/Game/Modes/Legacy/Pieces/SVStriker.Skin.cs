namespace Strivane.Game.Modes.Legacy;

// What the striker looks like, and whether it is seen at all.
public sealed partial class SVStriker
{
    /// <param name="argGhost">Pale: it can't be played now.</param>
    /// <param name="argOppositePlayer">Online: the opponent's skin, whoever has the turn.</param>
    public void SetStrikerColor(bool argGhost, bool argOppositePlayer)
    {
        var hub = GameManager.Instance;
        var id = Controller.IsOnline ? OnlineSkin(argOppositePlayer) : hub.localUserStrikerID;
        meshRenderer.View.Picture = hub.dataManager.GetStrikerTexture(id);
        svStrikerController.svFakeStriker.Picture = meshRenderer.View.Picture;
        if (!Controller.IsOnline) Slider.SliderHandle = meshRenderer.View.Picture;
        Controller.Table.Board.IsStrikerAsleep = argGhost;
    }

    public void MaterialGhost() => SetStrikerColor(true, false);

    public void MaterialNormal(bool argOppositePlayer) => SetStrikerColor(false, argOppositePlayer);

    /// <summary>It fell into a pocket, and stays out of play until the next turn.</summary>
    public void SetOnFoul()
    {
        PhysicsOff();
        VisibilityOff();
        Stop();
        svStrikerTrail.Hide();
        Body.isFrozen = true;
    }

    public void VisibilityOn()
    {
        meshRenderer.enabled = true;
        Body.isFrozen = false;
    }

    public void VisibilityOff() => meshRenderer.enabled = false;

    int OnlineSkin(bool isOpposite)
    {
        var hub = GameManager.Instance;
        var isOwn = GameController.HoldsRecordedTurn && !isOpposite;
        App.Log.Info("==========OMP=========");
        App.Log.Info($"==========SetStrikerColor=========  :  {isOwn}");
        App.Log.Info(isOwn
            ? $"==========111111111111=========  :  {hub.ompUserStrikerID}"
            : $"==========222222222222=========  :  {hub.ompOpponentStrikerID}");
        if (isOwn) Slider.SliderHandle = hub.dataManager.GetSpriteStriker(hub.ompUserStrikerID);
        return isOwn ? hub.ompUserStrikerID : hub.ompOpponentStrikerID;
    }
}
