namespace Strivane.Game;

/// <summary>The result as a screen of a match: with the back key, the fireworks, and the menu prepared behind it.</summary>
public abstract class ResultFrame(MatchScene scene, string panel, float height) : ResultView(nameof(Screens.ScreenGameOver), panel, height)
{
    protected override void EnableFirework(bool on) => scene.Hud?.EnableFirework(on);

    protected abstract void OnBackKey();

    /// <summary>An offer that lay over the result is closed.</summary>
    protected virtual void OnCompleteGameOver() { }

    protected void OnClickShare()
    {
        if (scene.IsInternetAvailable()) After(1, GameUtility.NativeAllShare);
        else scene.ShowToast(Constant.strNoInterNet);
    }

    protected override void OnShow()
    {
        scene.LoadAsyncScene();
        scene.pScreenController.onBackKey.Clear();
        scene.pScreenController.onBackKey.AddWhileShown(this, OnBackKey);
        GameManager.Instance._DelegateOnGameOverComplete.AddWhileShown(this, OnCompleteGameOver);
        base.OnShow();
    }
}
