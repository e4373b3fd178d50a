namespace Strivane.Game;

/// <summary>Shows what a starter pack has brought. After a match, the result goes on when it is closed.</summary>
public sealed class StarterPackPurchaseSuccessful : ThankYouPanel
{
    static GameManager Hub => GameManager.Instance;

    protected override void OnShow()
    {
        SetPanelData();
        base.OnShow();
    }

    protected override void OnClickOk()
    {
        Close(PopupAnimationType.Flash);
        if (GameUtility.IsInMenu) Sheet.Fly(LastGrant.earnedCoins, LastGrant.earnedCash);
        else Hub._DelegateOnGameOverComplete.Raise();
    }

    void SetPanelData()
    {
        var goods = Goods.Granted(LastGrant);
        Sheet.Show(goods with { Picture = StarterPacks.PictureOf(Hub.StarterPackPurchaseId) ?? goods.Picture });
    }
}
