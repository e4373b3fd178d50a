namespace Strivane.Server;

/// <summary>The configuration that games are given. What they show by it, the server enforces by it.</summary>
static class Configured
{
    public const string Table = "JsonFile_AppJsonData_AppJsonData";

    public static T Read<T>(string section) => Tables.Read<T>(Table, section);
}
