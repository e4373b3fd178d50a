namespace Strivane.Stage;

/// <summary>Brings a request to its address. It may answer at once, later, from any thread, or never.</summary>
public delegate void WebCarrier(WebRequest request, Action<WebAnswer> answer);

/// <summary>An App's way to the web. Without a carrier it leads nowhere, so no test reaches the network by mistake.</summary>
public sealed class Web(WebCarrier? carrier = null)
{
    /// <summary>
    /// Answers once, in a later frame, and not if the owner is destroyed by then. What goes wrong is told in the answer,
    /// as is the end of the request's time, which runs with the game's.
    /// </summary>
    public void Send(Node owner, WebRequest request, Action<WebAnswer> handler) =>
        Send(owner, request, static _ => true, (answer, _) => handler(answer));

    /// <summary>Fetches a picture; null if none has come. It is read where the answer arrives, so that no frame waits for it.</summary>
    public void SendForPicture(Node owner, WebRequest request, Action<WebAnswer, Picture?> handler) =>
        Send(owner, request, static answer => answer.Error == null ? Picture.Read(answer.Body) : null, handler);

    void Send<T>(Node owner, WebRequest request, Func<WebAnswer, T> read, Action<WebAnswer, T> handler)
    {
        var app = owner.App;
        var open = true;
        Delayed? limit = null;
        if (request.Seconds > 0) limit = app.Root.After(request.Seconds, () => End(WebAnswer.None("No answer came in time"), default!));

        var carried = request.Progress == null ? request : request with { Progress = share => app.Post(() => Tell(share)) };
        if (!IsAddress(request.Address)) Answer(WebAnswer.None("This is no web address"));
        else if (carrier == null) Answer(WebAnswer.None("There is no network"));
        else carrier(carried, Answer);

        void Answer(WebAnswer answer)
        {
            var isTooLarge = answer.Body.Length > request.Largest;
            if (isTooLarge) answer = WebAnswer.None("The answer is too large");
            var content = read(answer);
            app.Post(() => End(answer, content));
        }

        void Tell(float share)
        {
            if (open && owner.Alive) request.Progress!(share);
        }

        void End(WebAnswer answer, T content)
        {
            if (!open) return;
            open = false;
            limit?.Cancel();
            if (owner.Alive) handler(answer, content);
        }
    }

    /// <summary>Only http and https lead anywhere.</summary>
    public static bool IsAddress(string text) => Uri.TryCreate(text, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https";
}
