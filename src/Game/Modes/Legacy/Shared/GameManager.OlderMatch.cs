namespace Strivane.Game;

public partial class GameManager
{
    /// <summary>The controller of the running older scene; null in any other.</summary>
    public Modes.Legacy.BaseController? pBaseController;
}
