namespace Strivane.Desktop;

/// <summary>What each key does, for who asks for help and for who unpacks the game.</summary>
static class Keys
{
    public const string Text = """
          Tab, arrows             choose what you would click
          Enter, Space            press it; while nothing is chosen, Enter presses the main button
          Escape                  go back
          Page Up, Page Down      scroll a list, as Home and End do; letters find a country in its list
          F11, Alt+Enter          fill the screen, or return to the window; on a Mac it is Option+Enter

          At the table
          Left, Right             move the striker
          Up                      take hold of it: now the arrows aim and pull, and finely with Shift
          Enter, Space            shoot; Escape lets go

          In the sandbox
          Enter                   take up the chosen puck, and lay it where the arrows have carried it
          Delete                  throw it away
          Ctrl+Z, Ctrl+Y          take back the last change, or make it again
        """;
}
