using Material.Icons;

namespace Strivane.Game;

/// <summary>A screen of a match in a tray that leaves the board in sight: below it, or on the wide table beside it.</summary>
public abstract class TrayScreen : Node
{
    /// <summary>The height of what stands in the tray's first row.</summary>
    protected const float Control = 76;

    const float BelowBoard = 24;

    readonly Func<MatchTable> tableOf;
    readonly Action<Node> leave;
    readonly Node zoomed;
    readonly Tray tray;
    readonly IconButton btnClose;
    Button? next;

    /// <param name="tailAt">How far along the tray's lower edge its button stands, from 0 to 1; null if that is elsewhere.</param>
    protected TrayScreen(MatchScene scene, Screens screen, float? tailAt)
        : this($"{screen}", () => scene.Hud!.Table, _ => GoBack(scene, screen), tailAt) { }

    /// <summary>For a table without a screen controller: the screen hides itself.</summary>
    protected TrayScreen(string name, MatchTable table, float? tailAt)
        : this(name, () => table, static screen => screen.Active = false, tailAt) { }

    TrayScreen(string name, Func<MatchTable> tableOf, Action<Node> leave, float? tailAt) : base(name)
    {
        this.tableOf = tableOf;
        this.leave = leave;
        Active = false;
        Add(zoomed = new Node("Zoomed")).Add(Panel).Add(tray = new Tray("Tray", 0, veil: false) { IsKept = true, TailAt = tailAt });
        Content.Add(btnClose = new IconButton("btnClose", MaterialIconKind.Close));
        btnClose.Clicked.Add(this, OnBack);
        tray.Passed.Add(this, Follow);
        tray.Gone.Add(this, () =>
        {
            Leave();
            next?.Click();
        });
    }

    /// <summary>Holds the tray, and may be moved with it.</summary>
    protected Node Panel { get; } = new("ParentObject");

    protected Node Content => tray.Content;

    /// <summary>Whether this button opens the screen as it stands: a click on it only closes it.</summary>
    protected abstract bool IsOpenedBy(Button button);

    public void OnBack() => tray.Close();

    /// <summary>Goes back without the tray's way out.</summary>
    protected void Leave() => leave(this);

    /// <summary>Places the content, which is 440 wide. The first row begins at 18, 18 and ends at 334, before the cross.</summary>
    protected abstract void StandBeside(float height);

    /// <summary>Places it in the column. The first row begins at 40, 42 and ends at 948.</summary>
    protected abstract void StandBelow(float height);

    protected override void OnShow()
    {
        next = null;
        Stand();
        tray.Active = true;
    }

    protected override void OnHide() => tray.Active = false;

    // A click on another way to talk closes this one, and opens that.
    void Follow()
    {
        var click = App.Input.Touches.LastOrDefault(); // none if a key did it
        var under = click == null ? null : tableOf().Under(click.Position);
        if (under is Button { Parent: TalkButtons or GiftButton } button && !IsOpenedBy(button)) next = button;
    }

    // The table takes a new shape only after the window has.
    protected override void OnFrame(float time) => Stand();

    static void GoBack(MatchScene scene, Screens screen)
    {
        if (scene.pScreenController.currScreen == screen) scene.pScreenController.GoBack();
    }

    void Stand()
    {
        var table = tableOf();
        zoomed.Scale = table.Top.Scale;
        zoomed.Place = table.Top.Place;
        btnClose.Place = table.IsWide ? Place.Box(346, 18, Control, Control) : Place.Box(964, 42, Control, Control);
        if (table.IsWide)
        {
            tray.Hang(table.Layout.Tray);
            StandBeside(table.Layout.Tray.Height);
            return;
        }
        var height = table.Board.ToCanvas(new(0, -table.Board.Height / 2)).Y - BelowBoard;
        tray.Stand(height);
        StandBelow(height);
    }
}
