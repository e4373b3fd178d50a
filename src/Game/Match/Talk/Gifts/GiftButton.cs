using Material.Icons;

namespace Strivane.Game;

/// <summary>Opens the gifts, for the player at whose seat it stands.</summary>
public sealed class GiftButton : Node
{
    public string receiverId = "";

    readonly MatchScene scene;

    public GiftButton(MatchScene scene) : base("GiftButton")
    {
        this.scene = scene;
        Add(new IconButton("btnGift", MaterialIconKind.Gift) { Place = Place.Fill() }).Clicked.Add(this, OnClick);
    }

    /// <summary>The receiver, as the button that was tapped last has set it.</summary>
    public static string Target
    {
        get => App.Current.Get<ScreenGift>().Target;
        set => App.Current.Get<ScreenGift>().Target = value;
    }

    public void SetReceiverId(string id) => receiverId = id;

    public void OnClick()
    {
        Target = receiverId;
        scene.ShowScreen(Screens.ScreenGift);
    }
}
