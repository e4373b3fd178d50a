namespace Strivane.Game;

/// <summary>The kinds of server. The first three take their inbox from where the configuration says.</summary>
public enum ServerType
{
    PRODUCTION,
    QA,
    DEV_AWS,
    DEV_LOCAL_1,
    DEV_LOCAL_2,
}
