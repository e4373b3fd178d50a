/*
 * Gives each GameManager one ResumeGameFunctionality, made with it and never replaced.
 */
namespace Strivane.Game;

public partial class GameManager
{
    public readonly ResumeGameFunctionality resumeGameFunctionality = new();
}
