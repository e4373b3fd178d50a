/*
 * Builds the common window of the update prompts and fills it from the Record that each derived
 * class picks out of the configuration. The constructor makes the empty parts; the first OnShow
 * runs Fill, which adds the lines and the reward and then sizes the list. The canWait argument
 * decides whether the Later button is active, and with it whether going back closes the prompt. A
 * click on Update is reported under the name given by the derived class, then the store opens.
 */
namespace Strivane.Game;

/// <summary>
/// What the three prompts to update share: the configuration's title, picture, lines and reward, and the way to the store.
/// </summary>
public abstract class UpdatePrompt : PriorityPanel
{
    const float HighestList = 940, Descenders = 12, ClickTime = 0.2f;

    readonly Popup window;
    readonly ScrollView list;
    readonly Node picture, loader;
    readonly Image pic;
    readonly Row reward;
    readonly PushButton btnLater;
    readonly string reportedAs;
    /// <summary>
    /// Set after the first showing. Fill adds cells and reward parts without removing old ones, so
    /// a second run would double them.
    /// </summary>
    bool isInit;

    protected UpdatePrompt(string reportedAs, bool canWait)
    {
        this.reportedAs = reportedAs;
        Add(window = new Popup("ImgBackground", " ", close: false));
        window.Body.Add(list = new ScrollView("Scroll View") { Fades = true, Place = Place.TopWide(0, 0) });
        list.Content.Add(picture = new Node("ImgIcon") { Place = Place.TopWide(0, 360) });
        picture.Add(pic = new Image("Pic") { Radius = 32, Place = Place.Fill(bottom: 12) });
        picture.Add(loader = new Spinner("Loader"));
        window.Body.Add(reward = new Row("TextReward") { IsSentence = true, Gap = 16, Place = Place.Top(0, 0, 0, 64) });
        var btnUpdate = new PrimaryButton("BtnUpdate", "_Update");
        window.Body.Add(new ButtonRow(btnLater = new QuietButton("BtnLater", "_Later") { Active = canWait }, btnUpdate) { Even = false });
        btnUpdate.Clicked.Add(this, OnClickUpdate);
        btnLater.Clicked.Add(this, () => Close());
    }

    /// <summary>
    /// Read anew at each access, so the record is the one in the configuration when the prompt is
    /// first shown.
    /// </summary>
    protected static UpdateSetting Configured => GameManager.Instance.dataManager.appJSONData.updateSetting;

    protected abstract Update Record { get; }

    /// <summary>The game's page in the store, which on a desktop is a page of the web.</summary>
    public static void OpenStore() => App.Current.Links.Open($"{Constant.urlAndroidStoreStrivane}?id={Constant.GetPackageName()}");

    protected override void OnShow()
    {
        if (!isInit) Fill(Record);
        isInit = true;
    }

    protected internal override void OnClickBack()
    {
        Sound_handler.Instance.Play_ClickSound();
        // The Later button doubles as the mark of a prompt that can wait; without it, going back
        // only brings a toast.
        if (btnLater.Active) Close();
        else GameManager.Instance.toastMsg.ShowToast(Constant.strBackKeyBlock);
    }

    void Fill(Update record)
    {
        window.Title = record.title;
        loader.Active = record.url != "";
        // With no address the built-in picture is used and the spinner stays off; otherwise the
        // downloader gets both the image and the spinner.
        if (record.url == "") pic.Picture = "update";
        else Downloader.DownloadIcon(NetworkConstant.Whole(record.url), pic, loader);
        // The cell joins the list before it is filled, because InitCell measures wrapped text,
        // whose height depends on the width.
        foreach (var line in record.msgList) list.Content.Add(new UpdateCell()).InitCell(line);
        ((Column)list.Content).Gap = Math.Clamp(record.spaceOnMsg, 0, 100);
        ShowReward(record);
        SetSize();
    }

    void ShowReward(Update record)
    {
        // A reward below 1 hides the row and adds nothing to it.
        reward.Active = record.rewardValue >= 1;
        if (!reward.Active) return;
        var words = reward.Add(new Label("Text", $"{Phrase.Say("_Update your game to get")} {record.rewardValue}")
        {
            Style = Letter.PlayerName,
            Color = GameUtility.GetColor(record.rewardTextColor),
        });
        // The text keeps its natural width unless that would leave less than 80 for the 64 wide
        // picture and the gap of 16.
        words.Place = Place.At(0, 0, Math.Min(words.NaturalWidth + 1, window.Body.Width - 80), 64);
        var isCoins = record.rewardType == 0;
        reward.Add(new Image(isCoins ? "Coin" : "Cash") { Picture = isCoins ? "coin" : "cash", Place = Place.At(0, 0, 64, 64) });
    }

    void SetSize()
    {
        // Needs the lines and their gap in place. Content 500 high gives a list of 512 that
        // doesn't scroll; content 1200 high gives 952 and scrolls.
        list.Height = Math.Min(list.Content.Height, HighestList) + Descenders;
        list.Interactable = list.Content.Height > HighestList;
    }

    // The store opens a moment later, so that the click is heard first.
    void OnClickUpdate()
    {
        GameManager.Instance.firebaseManager.FireUpdateButtonClick(reportedAs);
        After(ClickTime, OpenStore);
    }
}
