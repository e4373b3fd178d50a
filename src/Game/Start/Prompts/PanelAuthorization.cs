namespace Strivane.Game;

/// <summary>The server has refused this copy of the game. Only the way to the store is left.</summary>
public sealed class PanelAuthorization : PriorityPanel
{
    public PanelAuthorization()
    {
        var window = Add(new Popup("BG", "_Please update", Popup.Question, close: false));
        window.Body.Add(new Image("Picture") { Picture = "update", Place = Place.At(0, 0, 480, 336) });
        window.Say("_Unauthorised App version").Children[0].Name = "TxtMsg";
        var btnUpdate = new PrimaryButton("BtnUpdate", "_Update");
        window.Body.Add(new ButtonRow(btnUpdate));
        btnUpdate.Clicked.Add(this, OnClickUpdate);
    }

    protected internal override void OnClickBack() { }

    void OnClickUpdate()
    {
        if (App.Input.Count < 2) UpdatePrompt.OpenStore();
    }

    [Preview("unauthorised")]
    static Node Preview() => Opened(new PanelAuthorization());
}
