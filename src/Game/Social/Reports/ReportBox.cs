using Material.Icons;

namespace Strivane.Game;

/// <summary>One reason on a report, to tick: the player's picture, the name, or the chat.</summary>
public class ReportBox : AnswerCard
{
    static readonly (string Name, string Title)[] looks = [("profileImage", "_Picture"), ("profileName", "_Name"), ("chat", "_Chat")];

    readonly Avatar? imgPic;
    readonly Label? txtName;

    public ReportBox(ReportPlayerBoxType type) : base(looks[(int)type].Name)
    {
        Say(looks[(int)type].Title);
        switch (type)
        {
            case ReportPlayerBoxType.ProfileImage:
                Content.Add(imgPic = new Avatar("imgPic") { Place = Place.Top(0, -108, 148, 148) });
                break;
            case ReportPlayerBoxType.Chat:
                Content.Add(Talk = new Icon("imgPic", MaterialIconKind.Message) { Color = Palette.Ivory });
                Talk.Place = Place.Top(0, -112, 120, 120);
                break;
            default:
                var style = Letter.Rank.Centered.Wrapped with { Smallest = 0.5f };
                Content.Add(txtName = new Label("txtName") { Verbatim = true, Style = style, Color = Palette.Coins });
                txtName.Place = Place.TopWide(-108, 148, 16);
                break;
        }
    }

    /// <summary>The sign on the box of the chat.</summary>
    protected Icon? Talk { get; }

    public virtual void SetInitialValues(string name, string picture, LoginType loginType)
    {
        txtName?.Text = name;
        if (imgPic == null) return;
        GameManager.Instance.dataManager.SetPlayerImg(0, imgPic);
        ProfilePictureLoader.SetupProfilePicture(picture, imgPic, 256, loginType);
    }

    public void SetSelection(bool isSelected) => On = isSelected;
}

/// <summary>The same at a table, where names are cut short; where the players hear each other, the chat is their voices, too.</summary>
public sealed class ReportPlayerBox(ReportPlayerBoxType type, Func<bool> hasVoices) : ReportBox(type)
{
    public override void SetInitialValues(string name, string picture, LoginType loginType)
    {
        base.SetInitialValues(GameUtility.FilterName(name), picture, loginType);
        Talk?.Sign = hasVoices() ? MaterialIconKind.MicrophoneMessage : MaterialIconKind.Message;
    }
}
