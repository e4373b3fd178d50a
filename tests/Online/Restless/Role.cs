namespace Strivane.Game.Tests;

/// <summary>Who a restless player is when the evening begins. Level 0 is a first start.</summary>
sealed record Role(string Name, int Level = 0, int Coins = 0, int Cash = 0)
{
    public static readonly Role[] Cast =
    [
        new("Annika", 30, 2_000_000, 5000) { IsSignedIn = true, Stays = true },
        new("Bodhi", 4, 130) { FrameRate = 24 },
        new("Cyrus", 12, 60_000, 300) { IsSignedIn = true, FrameRate = 60 },
        new("Divya", 12, 9000, 40) { IsOlder = true },
        new("Emeka"),
    ];

    public bool IsSignedIn { get; init; }

    /// <summary>His game runs under --legacy.</summary>
    public bool IsOlder { get; init; }

    /// <summary>He never ends his game, so whatever leaks gathers there.</summary>
    public bool Stays { get; init; }

    public int FrameRate { get; init; } = 30;

    public TestGame Enter(World world, Action<App> prepare)
    {
        if (Level == 0) return world.Newcomer(prepare);
        return world.SignIn(Name, app =>
        {
            var profile = app.Get<GameManager>().dataManager.PlayerProfileData;
            if (IsSignedIn) profile.loginType = LoginType.Google;
            world.Change(profile._id, player =>
            {
                Shape(player);
                if (IsSignedIn) player.LoginType = Server.LoginType.Google;
            });
            prepare(app);
        });
    }

    /// <summary>Gives an account what he has earned.</summary>
    public void Shape(Server.Player player)
    {
        player.Level = Level;
        player.IpCountry = "IN";
        player.Pay("test", Coins - player.Coins, Cash - player.Cash);
    }
}
