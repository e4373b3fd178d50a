namespace Strivane.Kit;

/// <summary>What lies above the screens, from below. Adverts lie above all of it, but for the box inside a screen.</summary>
public static class Layers
{
    public const int Popups = 200, Choices = 250, Flights = 275, Waiting = 300, Notices = 400, Pointer = 500;
}
