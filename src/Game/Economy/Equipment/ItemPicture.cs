/*
 * Draws an item of any kind by turning on the children that suit it. Show records what is wanted,
 * hides everything and picks the picture; an id without a sprite gets the spinner. FetchEmoji then
 * loads a missing emoji by itself, and a finished download runs Show again for the recorded item.
 */
namespace Strivane.Game;

/// <summary>An item as it will look: pucks as a set of three, a frame round the player's own picture.</summary>
public sealed class ItemPicture : Node
{
    readonly PuckPicture white, black, queen, striker;
    readonly Avatar portrait;
    readonly Image plain;
    readonly Spinner loading;
    (EquipmentItemType Kind, int Id) shown = (EquipmentItemType.NONE, 0);
    Routine? fetching;

    public ItemPicture(string name) : base(name)
    {
        Add(black = new("puck-black") { Name = "Black", Place = Part(-0.13f, 0.3f, 0.58f, 0.58f) });
        Add(queen = new("puck-queen") { Name = "Queen", Place = Part(0.55f, 0.3f, 0.58f, 0.58f) });
        // Added last of the three to lie in front: it spans 0.15 to 0.85 of the width, while the
        // others reach out to -0.13 and 1.13.
        Add(white = new("puck-white") { Name = "PreviewPuck", Place = Part(0.15f, 0.02f, 0.7f, 0.7f) });
        Add(striker = new("striker-marigold") { Name = "ImgStriker" });
        Add(portrait = new("PreviewAvatar"));
        Add(plain = new("PreviewTrail") { Place = Part(-0.25f, 0, 1.5f, 1) });
        Add(loading = new("Loading") { Scale = 0.6f });
    }

    public void Show(EquipmentItemType kind, int id)
    {
        shown = (kind, id);
        var data = GameManager.Instance.dataManager;
        foreach (var child in Children) child.Active = false;
        // Sprites count from 0, so with 30 of them id 29 is drawn and id 30 falls to the default
        // case, the spinner.
        switch (id < data.GetSpriteCount(kind) ? kind : EquipmentItemType.NONE)
        {
            case EquipmentItemType.PUCK:
                var puck = data.GetSpritePuck(id);
                white.Picture = puck;
                black.Picture = BoardLook.BlackOf(puck);
                // Relies on the name: "puck-white" gives "puck-queen", and a name without "-white"
                // stays as it is.
                queen.Picture = puck.Replace("-white", "-queen");
                white.Active = black.Active = queen.Active = true;
                break;
            case EquipmentItemType.STRIKER:
                striker.Picture = data.GetSpriteStriker(id);
                striker.Active = true;
                break;
            case EquipmentItemType.FRAME:
                portrait.ShowOwn(256);
                portrait.Frame = data.GetSpriteFrame(id);
                portrait.Active = true;
                break;
            case EquipmentItemType.AVATAR:
                portrait.Picture = data.GetSpriteAvatar(id);
                // Frames and avatars share the portrait, so a frame left from an earlier item has
                // to be taken off.
                portrait.Frame = null;
                portrait.Active = true;
                break;
            case EquipmentItemType.TRAIL:
                plain.Picture = data.GetSpriteTrail(id);
                plain.Active = true;
                break;
            case EquipmentItemType.EMOJI:
                plain.Picture = data.GetSpriteEmoji(id);
                plain.Active = true;
                break;
            default:
                loading.Active = true;
                break;
        }
        FetchEmoji();
    }

    /// <summary>
    /// A download may have brought the sprite that was missing, so the same item is tried again.
    /// </summary>
    protected override void OnWake() => ABHandler.Instance.ABDownloaded.Add(this, _ => Show(shown.Kind, shown.Id));

    /// <summary>
    /// Show may have run out of sight, where FetchEmoji does nothing.
    /// </summary>
    protected override void OnShow() => FetchEmoji();

    // An emoji whose picture isn't loaded yet is fetched alone.
    void FetchEmoji()
    {
        // Stopped before any check, so that a picture fetched for an earlier emoji doesn't land on
        // the present item.
        Stop(fetching);
        // An active spinner is the sign that Show found no sprite.
        if (!Visible || !loading.Active || shown.Kind != EquipmentItemType.EMOJI) return;
        plain.Picture = null;
        plain.Active = true;
        fetching = Run(ABHandler.Instance.SetABSpriteWithLoading(NetworkConstant.emojiKey + shown.Id, plain, loading));
    }

    /// <summary>A box in shares of the whole, from its lower left corner.</summary>
    static Place Part(float x, float y, float width, float height) => new(0, 0, 0, 0, new(x, y), new(x + width, y + height), new(0.5f));
}
