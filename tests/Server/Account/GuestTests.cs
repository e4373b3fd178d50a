namespace Strivane.Server.Tests;

/// <summary>Who comes as a guest, how many at once, and how long he is kept.</summary>
public sealed class GuestTests : IDisposable
{
    readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_guest_stays_a_day_unused_two_months_idle_and_for_good_once_he_has_done_anything()
    {
        var unused = Login("a");
        var idle = Login("b");
        var active = Login("c");
        var linked = Login("d");
        idle.Post("/get_profile_v1");
        active.Post("/daily_reward_status");
        Assert.Equal(200, Post("/google_login", new { s_did = "d", s_google_id = "Di", google_access_token = "word" }).Status);

        Later(days: 2);
        Assert.Equal([401, 200, 200], Ask(unused, idle, active));
        Assert.Equal(201, Post("/guest_login", new { s_did = "a" }).Status);

        // Each use gives him his time anew.
        Later(days: 59);
        Assert.Equal([200, 200], Ask(idle, active));
        Later(days: 59);
        Assert.Equal([200, 200], Ask(idle, active));
        Later(days: 62);
        Assert.Equal([401, 200], Ask(idle, active));
        Assert.NotNull(server[linked.Id]);
        Assert.Equal(200, Post("/guest_login", new { s_did = "c" }).Status);
    }

    [Fact]
    public void An_address_brings_many_newcomers_at_once_and_then_some_each_minute()
    {
        // Some time passes meanwhile.
        var came = 0;
        while (Post("/guest_login", new { s_did = $"{came}" }, "school").Status == 201) came++;
        Assert.InRange(came, SignIn.Newcomers.AtOnce, SignIn.Newcomers.AtOnce + 5);

        var refusal = Post("/guest_login", new { s_did = "one more" }, "school");
        Assert.Equal((400, "Too many new players from your address. Try again in a moment."), (refusal.Status, refusal.Message));
        var withNewDevice = new { s_did = "another", s_google_id = "Di", google_access_token = "word" };
        Assert.Equal(400, Post("/google_login", withNewDevice, "school").Status);

        // Neither those who have been there nor anybody else notices.
        Assert.InRange(Post("/guest_login", new { s_did = "0" }, "elsewhere").Status, 200, 201);
        Assert.Equal(201, Post("/guest_login", new { s_did = "new" }, "elsewhere").Status);
        server.Wait(SignIn.Newcomers.Seconds);
        Assert.Equal(201, Post("/guest_login", new { s_did = "one more" }, "school").Status);

        // Somebody may have thousands of networks.
        came = 0;
        while (Post("/guest_login", new { s_did = $"network {came}" }, $"2001:db8:7:{came:x}::").Status == 201) came++;
        Assert.InRange(came, SignIn.NewcomersOfRegion.AtOnce, SignIn.NewcomersOfRegion.AtOnce + 50);
        Assert.Equal(201, Post("/guest_login", new { s_did = "neighbour" }, "2001:db8:8::").Status);
    }

    [Fact]
    public void What_a_player_adds_to_the_disk_for_good_has_a_pace_and_all_else_goes_on()
    {
        var ann = Login("a");
        var culpritId = Login("b").Id;
        var paid = 0;
        for (; paid < 1000; paid++)
            if (Send(paid % 2 == 0 ? 1 : -1) != 200) break;
        Assert.InRange(paid, 200, 205);

        Assert.Equal(429, Ask("/report/player", new { culpritId, sReason = "Chat" }).Status);
        Assert.Equal(200, Ask("/update_fcm", new { fcmToken = "new" }).Status);
        Assert.Equal(200, ann.Post("/offline_sync", new { coins = 1 }).Status);
        server.Wait(10);
        Assert.Equal(200, Ask("/report/player", new { culpritId, sReason = "Chat" }).Status);
        Assert.Equal(429, Send(1));

        int Send(int coins) => Ask("/offline_sync", new { coins }).Status;
        Answer Ask(string path, object fields) => ann.Send(ann.Form(path, fields) with { Sender = "elsewhere" });
    }

    int[] Ask(params TestClient[] guests) => [.. guests.Select(guest => guest.Post("/get_profile_v1").Status)];

    TestClient Login(string device)
    {
        var login = Post("/guest_login", new { s_did = device });
        return server.Client((string)login["s_access_token"]!, (string)login["_id"]!);
    }

    Answer Post(string path, object fields, string sender = "")
    {
        var client = server.Client();
        return client.Send(client.Form(path, fields) with { Sender = sender });
    }

    /// <summary>Time for the sweeps, too.</summary>
    void Later(int days)
    {
        server.Advance(TimeSpan.FromDays(days));
        server.Wait(1);
    }
}
