namespace Strivane.Server;

/// <summary>
/// A request with its fields. Reading them takes the longer, the larger the body is: so the doors do it, and not the desk, which
/// has one thread for all.
/// </summary>
public sealed class ReadRequest
{
    readonly Dictionary<string, string> fields = [];
    readonly string json = "{}";
    readonly Refused? fault;

    public ReadRequest(Request request)
    {
        Request = request;
        if (request.Foreign || request.Body.Length > Request.Largest) return;
        try { fields = Fields.Of(request, out json); }
        catch (Refused unreadable) { fault = unreadable; }
    }

    public Request Request { get; }

    /// <summary>Refuses what couldn't be read: only the desk knows in which envelope.</summary>
    internal Form Form(string rest, Action<string, Type>? asked) =>
        fault == null ? new(Request, fields) { Whole = json, Rest = rest, Asked = asked } : throw new Refused(fault.Message);
}
