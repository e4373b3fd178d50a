namespace Strivane.Game;

/// <summary>A screen of the chests that is a popup. It counts as open until it has gone out of sight.</summary>
public abstract class PopupView : View
{
    readonly Sheet sheet;

    protected PopupView(string name, string title, float width = 920) : base(name) => Add(sheet = new(this, title, width));

    protected Popup Window => sheet.Box;

    public override void Show()
    {
        base.Show();
        sheet.Reopen();
    }

    public override void Hide() => sheet.Close();
    public override void EscapeKey() => Hide();

    protected override void OnFrame(float time) => Active = sheet.Active;

    sealed class Sheet : Dialog
    {
        readonly PopupView view;

        public Sheet(PopupView view, string title, float width) : base("Sheet", title, width)
        {
            this.view = view;
            Stays = true;
            Active = false;
            Layer = 0;
        }

        public Popup Box => Window;

        protected override void OnClickBack() => view.EscapeKey();
    }
}
