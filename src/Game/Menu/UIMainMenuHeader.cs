namespace Strivane.Game;

/// <summary>The wallet at the head of the main menu: coins and cash, each with a "+" that leads to the store.</summary>
public sealed class UIMainMenuHeader : Node
{
    readonly Node transformCoin, transformCash, plusCoin, plusCash;

    public UIMainMenuHeader() : base("UIMainMenuHeader")
    {
        Place = Place.TopWide(-86, 84);
        plusCoin = (transformCoin = Add(new Node("Coin"))).Add(new Node("BtnCoinStore"));
        plusCash = (transformCash = Add(new Node("Cash"))).Add(new Node("BtnCashStore"));
    }

    public void Show() => ShowCoinCash(isCash: true, isCoin: true);
    public void Hide() => ShowCoinCash(isCash: false, isCoin: false);
    public void ShowCoinCash(bool isCash, bool isCoin) => (transformCash.Active, transformCoin.Active) = (isCash, isCoin);

    public void ShowPlus() => plusCoin.Active = plusCash.Active = true;
    public void HidePlus() => plusCoin.Active = plusCash.Active = false;
}
