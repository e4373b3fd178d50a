namespace Strivane.Game;

/// <summary>The envelope of a <see cref="Call"/>: where it goes, and how it says who calls.</summary>
public enum Via
{
    /// <summary>A form with the token as its first field.</summary>
    Form,

    /// <summary>A form, and the token in a header.</summary>
    Bearer,

    /// <summary>Like <see cref="Bearer"/>, to the inbox's server; a GET if there are no fields.</summary>
    Inbox,

    /// <summary>To the goals' server with the token in a header: the fields as JSON, or a GET if there are none.</summary>
    Goals,

    /// <summary>A form without a token, also to a whole address.</summary>
    Open,

    /// <summary>A GET without a token, of a whole address or of a path from the server's root.</summary>
    Get,
}
