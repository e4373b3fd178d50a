using System.Diagnostics;

namespace Strivane.Game.Tests;

/// <summary>
/// The program that tests start: the one built with them, unless STRIVANE_PROGRAM names another, such as a packed one. Tests that start it
/// have the trait by which --filter Starts=program finds them.
/// </summary>
static class RealProgram
{
    public const string Starts = "Starts", Itself = "program";

    public static readonly string? Other = Environment.GetEnvironmentVariable("STRIVANE_PROGRAM");

    public static ProcessStartInfo With(params IEnumerable<string> arguments) => Other == null ? Built(arguments) : new(Other, arguments);

    public static ProcessStartInfo Built(params IEnumerable<string> arguments) =>
        new("dotnet", [Path.Combine(AppContext.BaseDirectory, "Strivane.dll"), .. arguments]);
}
