/*
 * Creates the resume node on first access and keeps it.
 */
namespace Strivane.Game;

public partial class GameManager
{
    public ResumeGameFunctionality resumeGameFunctionality => field ??= Add(new ResumeGameFunctionality());
}
