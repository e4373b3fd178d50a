using SkiaSharp;

namespace Strivane.Game;

// What appears at a seat for a moment: notices and chat in bubbles, emojis, and experience.
public partial class PlayerPanel
{
    const float NoticeTime = 2.5f, ChatTime = 3, EmojiSize = 160;

    readonly List<Message> messages = [];

    /// <summary>A seat shows one message of each kind, the newest nearest to the picture.</summary>
    enum Saying { Notice, Missed, Preset, Custom }

    public bool IsNoticeShown => messages.Exists(static message => message.Kind == Saying.Notice);

    /// <summary>Tells what has become of a shot.</summary>
    public void ShowQueenRelatedMsg(string text, bool isBad = false) =>
        Say(Saying.Notice, text, NoticeTime, isBad ? Palette.Ruby : Palette.OnIvory);

    /// <summary>Puts out the hearts of missed turns, and says how many are left. One that has gone out stays out.</summary>
    public void ShowMissed(int missed)
    {
        if (Stakes == null || missed <= Stakes.Missed) return;
        Stakes.Missed = missed;
        var text = Stakes.Left > 0 ? Phrase.Of("_Too slow: {0} hearts left", Stakes.Left) : "_Too slow: no hearts left";
        Say(Saying.Missed, text, NoticeTime, Palette.Ruby);
    }

    public void ShowChatMsg(string chatMsg) => Say(Saying.Preset, chatMsg, ChatTime, Palette.OnIvory);
    public void ShowCustomChatMsg(string chatMsg) => Say(Saying.Custom, chatMsg, ChatTime, Palette.OnIvory);
    public void HideChatMsg() => End(message => message.Kind == Saying.Preset);
    public void HideCustomChatMsg() => End(message => message.Kind == Saying.Custom);

    /// <summary>Takes all bubbles away.</summary>
    public void EndMessage() => End(static _ => true);

    /// <summary>Marks a player whose talk isn't shown.</summary>
    public void UpdateChatIconStatus(bool enableIt) => chatOffIcon.Active = enableIt;

    /// <summary>Plays an emoji over the picture; it goes by itself.</summary>
    public EmojiAnim ShowEmoji(Picture emoji) =>
        portrait.Add(new EmojiAnim(emoji) { Layer = 1, Place = Place.At(0, 0, EmojiSize, EmojiSize) });

    public void ShowXpAnimation(int xp)
    {
        if (xp < 1) return;
        var pill = new Well("XpAnimation", 0.95f) { Radius = 27, Layer = 2, TakesTouches = false, Place = Place.At(0, 0, 132, 54) };
        portrait.Add(pill);
        pill.Add(new Image("Star") { Picture = "star-full", Place = Place.Left(28, 1, 40, 40) });
        var amount = pill.Add(new Label("TxtXp", $"+{xp}") { Style = Letter.CardTitle.Centered, Color = Palette.Mint });
        amount.Place = Place.Fill(50, 0, 10, 0);
        pill.ScaleTo(0.4f, 1, 0.3f, Ease.OutBack);
        pill.MoveTo(0, 96, 1.6f, Ease.OutCubic);
        pill.FadeTo(0, 0.4f, delay: 1.3f).Then(pill.Destroy);
    }

    void Say(Saying kind, string text, float seconds, SKColor ink)
    {
        End(message => message.Kind == kind);
        var said = new Message(kind, text, ink);
        messages.Insert(0, said);
        StandBubbles();
        said.Bubble!.ScaleTo(0.7f, 1, 0.2f, Ease.OutBack);
        After(seconds, () => End(message => message == said));
    }

    void End(Predicate<Message> isOver)
    {
        foreach (var message in messages.FindAll(isOver)) message.Bubble?.Destroy();
        if (messages.RemoveAll(isOver) > 0) StandBubbles();
    }

    /// <summary>Beside the board bubbles keep off it; in the column they stay inside the margins. The tail points at the picture.</summary>
    void StandBubbles()
    {
        const float corner = 30, margin = 40, apart = 12;
        var isWide = form is SeatForm.Folded or SeatForm.Tile;
        var room = isWide ? Width : App.ColumnWidth - margin - (X - Width / 2);
        var gap = reach + form switch { SeatForm.Row => 54, SeatForm.Card => 34, _ => 40 };
        foreach (var (i, message) in messages.Index())
        {
            message.Bubble?.Destroy();
            var bubble = AddBubble(message, isNewest: i == 0, isWide);
            message.Bubble = bubble;
            var width = bubble.Width;
            var height = bubble.Height;
            var left = Math.Min(form == SeatForm.Row ? 40 : 36, room - width);
            var top = Seat.SpeaksUpwards ? -gap - height : Height + gap;
            bubble.TailAt = Math.Clamp((portrait.X - left - corner) / (width - 2 * corner), 0.08f, 0.92f);
            bubble.Place = Place.Box(left, top, width, height).Around(bubble.TailAt, Seat.SpeaksUpwards ? 0 : 1);
            gap += height + apart;
        }
    }

    SpeechBubble AddBubble(Message message, bool isNewest, bool isWide)
    {
        var isCustom = message.Kind == Saying.Custom;
        var widest = isCustom ? 480 : 1000;
        if (isWide) widest = 400;
        var tail = Seat.SpeaksUpwards ? Tail.Down : Tail.Up;
        if (!isNewest) tail = Tail.None;
        return Add(new SpeechBubble(message.Text, tail, widest: widest, verbatim: isCustom) { Ink = message.Ink });
    }

    sealed class Message(Saying kind, string text, SKColor ink)
    {
        public Saying Kind => kind;
        public string Text => text;
        public SKColor Ink => ink;
        public SpeechBubble? Bubble { get; set; }
    }
}
