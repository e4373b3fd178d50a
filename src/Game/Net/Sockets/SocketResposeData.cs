namespace Strivane.Game;

/// <summary>The envelope of a push or an acknowledgement. Those about buddies use the short names.</summary>
public sealed class SocketResposeData
{
    public int status;
    public string message = "";
    public string flag = "";
    public int s;
    public string m = "";
    public string f = "";
}

/// <summary>The envelope in which a challenge is refused.</summary>
public sealed class Root
{
    public E e = new();
}

public sealed class E
{
    public int flag;
    public string message = "";
    public int status;
}
