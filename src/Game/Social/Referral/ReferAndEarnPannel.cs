/*
 * Builds its layout once in the constructor: the stage, three numbered steps, a row of channels
 * and a share button. OnShow then fills in the reward and hides the channels that the
 * configuration switches off. Each way to send runs through the static Invite, which checks the
 * connection, starts the sending through CReferralManager and reports the tap together with
 * RedirectType.
 */
using Material.Icons;
using static Strivane.Game.FirebaseManager;

namespace Strivane.Game;

/// <summary>Tells what an invitation brings, and offers the ways to send one that the configuration names.</summary>
public sealed class ReferAndEarnPannel : PriorityPanel
{
    const float StepHeight = 112;

    readonly ReferralStage stage;
    readonly Row channels;
    readonly PushButton m_FB, m_Whatsup, m_Insta, m_Share;

    public ReferAndEarnPannel()
    {
        var popup = Add(new Popup("BackgroundBox", "_Invite a friend"));
        popup.WideWidth = 1768;
        var offer = popup.Body.Add(new Column("Offer") { Gap = popup.Body.Gap, Least = 800, Place = Place.TopWide(0, 0) });
        offer.Add(stage = new ReferralStage());
        var steps = offer.Add(new Node("Steps") { IsPassage = true, Place = Place.TopWide(0, 3 * StepHeight) });
        // Joins the middles of the first and last step: with rows of 112 these lie at 56 and 280,
        // which is 224 apart, or two rows.
        steps.Add(new Box("Thread") { Fill = Palette.WellLine, Place = Place.Left(84, 0, 4, 2 * StepHeight) });
        string[] words = ["_Send your link to a friend", "_Your friend plays a first match", "_You both get the reward"];
        foreach (var (i, text) in words.Index()) AddStep(steps, i, text);

        // The row must exist before the first AddChannel, which puts its button into it.
        popup.Body.Add(channels = new Row("Channels") { Gap = 24, Place = Place.At(0, 0, 0, 96) });
        m_FB = AddChannel("BtnFB", MaterialIconKind.AccountMultiplePlus, OnFBClick);
        m_Whatsup = AddChannel("BtnWhatsup", MaterialIconKind.Forum, OnWhatsupClick);
        m_Insta = AddChannel("BtnInsta", MaterialIconKind.Camera, OnInstaClick);
        m_Share = new PrimaryButton("BtnShareLink", "_Share your link") { Sign = MaterialIconKind.ShareVariant };
        popup.Body.Add(new ButtonRow(m_Share));
        m_Share.Clicked.Add(this, OnShareClick);
        popup.Close!.Clicked.Add(this, OnCloseClick);
    }

    /// <summary>From where it was opened last.</summary>
    public static ReferralRedirectType RedirectType
    {
        // Kept in GameManager, not in the panel, so an opener can set it before the panel is
        // shown, as ReferAndEarnButton does.
        get => GameManager.Instance.referralRedirectType;
        set => GameManager.Instance.referralRedirectType = value;
    }

    public static void OnShareClick() => Invite(ReferralType.ShareBtn, static () => CReferralManager.InviteNormalFriend(""));
    public static void OnInstaClick() => Invite(ReferralType.instagram, static () => CReferralManager.InviteNormalFriend("com.instagram"));
    public static void OnFBClick() => Invite(ReferralType.FB, CReferralManager.InviteFBFriend);

    public static void OnWhatsupClick() =>
        Invite(ReferralType.WhatsApp, static () => CReferralManager.InviteNormalFriend(WhatsappSharingHandler.packageNameOfWhatsApp));

    public void OnCloseClick() => Close();

    protected override void OnShow()
    {
        var offer = CReferralManager.m_ReferEarnBackendData;
        var isCash = offer.currency_Type != 0;
        // Type 0 is coins and any other value is cash; picture, colour and words all follow this
        // one test.
        stage.Show(offer.reward_amount, isCash, isCash ? "_Cash for each of you" : "_Coins for each of you");
        m_FB.Active = offer.FB != 0;
        m_Whatsup.Active = offer.whatsup != 0;
        m_Insta.Active = offer.Insta != 0;
        // The parent is the ButtonRow from the constructor; hiding it takes the whole row out, not
        // just the button in it.
        m_Share.Parent!.Active = offer.share != 0;
        // Has to follow the three switches above, because it reads their result. With only whatsup
        // set the row stays; with all three at 0 it goes.
        channels.Active = channels.Children.Any(static channel => channel.Active);
    }

    /// <summary>
    /// The event counts a tap on a channel, not an invitation that has arrived: send may return
    /// while the short link is still being made, since its answer comes by callback.
    /// </summary>
    static void Invite(ReferralType channel, Action send)
    {
        if (!Needs.Internet()) return;
        send();
        GameManager.Instance.firebaseManager.FireReferNEarn(channel, RedirectType);
    }

    static void AddStep(Node steps, int index, string text)
    {
        // The index counts from 0, so the middles lie at 56, 168 and 280 below the top edge; the
        // labels add 1 to show 1 to 3.
        var middle = (index + 0.5f) * StepHeight;
        var step = steps.Add(new Node($"Step{index + 1}") { IsPassage = true, Place = Place.TopWide(-middle, StepHeight) });
        var disc = step.Add(new Box("Disc") { Fill = Palette.Well, Radius = 36, Place = Place.Left(84, 0, 72, 72) });
        disc.Add(new Label("Number", $"{index + 1}") { Style = Letter.Title.Centered, Color = Palette.Mint });
        step.Add(new Label("Text", text) { Style = Letter.Row.Wrapped, Color = Palette.Ivory, Place = Place.Fill(148, 0, 16, 0) });
    }

    IconButton AddChannel(string name, Sign sign, Action click)
    {
        var button = channels.Add(new IconButton(name, sign) { Place = Place.At(0, 0, 96, 96) });
        button.Clicked.Add(this, click);
        return button;
    }

    [Preview("refer")]
    static Node Preview() => Opened(new ReferAndEarnPannel());

    /// <summary>
    /// Writes its values into the configuration before the panel opens, since OnShow reads them
    /// from there: all channels appear, with a reward of 10 in cash.
    /// </summary>
    [Preview("refer-channels")]
    static Node Channels()
    {
        var offer = CReferralManager.m_ReferEarnBackendData;
        offer.FB = 1;
        offer.whatsup = 1;
        offer.Insta = 1;
        offer.currency_Type = 1;
        offer.reward_amount = 10;
        return Preview();
    }
}
