namespace Strivane.Game.Tests;

public class PhysicsToolTests
{
    [Fact]
    public void The_panel_writes_into_the_running_board()
    {
        LevelManager level = null!;
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            level = app.Root.Add(new LevelManager());
        });
        var engine = stage.App.Do(() => stage.App.Find<BoardView>()!.Engine);
        stage.App.Do(() =>
        {
            var panel = level.Panel;
            panel.ShowSettingPanel();
            Field("massCoin").Text = "12.5";
            Field("powerStriker").Text = "";
            panel.Save();
            Assert.Equal((12.5f, 0), (engine.entityManager.GetEntity(0).phyProperties.mass, engine.carromCustomPhyConfig.striker.mPower));

            PowerUpManager.instance.SavePowerUpJson(
                """{"data":{"powder":{"striker":{"friction":0.5},"coins":{"friction":0.4,"elwCollision":0.9}}}}""");
            panel.OnClickgodFinger();
            Assert.Equal((0, PowerUpType.NONE), (engine.carromCustomPhyConfig.striker.mPower, PowerUpManager.instance.powerUpType));
            Field("powerStriker").Text = "29";
            panel.Save();
            panel.OnClickPowder();
            var striker = engine.carromCustomPhyConfig.striker;
            var coins = engine.carromCustomPhyConfig.coins;
            Assert.Equal((29, 0.5f), (striker.mPower, striker.friction));
            Assert.Equal((0.4f, 0.1f), (coins.friction, coins.elwCollision));

            InputField Field(string name) => level.All().First(node => node.Name == name).FindDown<InputField>()!;
        });
    }

#if DEBUG
    [Fact]
    public void A_developer_tunes_a_real_match_and_returns_to_its_own_physics()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() => stage.App.Scenes.Load("GameScene"));
        stage.Click("btnTuning");
        var striker = stage.App.Do(() => stage.App.Find<BoardView>()!.Engine.turnHandler.currentStriker.phyProperties);
        var field = stage.See("maxFrictionStriker").FindDown<InputField>()!;
        stage.App.Do(() => field.Text = "2");
        stage.Click("btnSave");
        Assert.Equal(2, striker.maxFriction);
        stage.Click("btnReset");
        Assert.Equal((0.7f, "0.7"), (striker.maxFriction, field.Text));
        stage.Back();
        Assert.False(field.Visible);
        Assert.Null(stage.Shown("ScreenQuit"));
    }

    [Fact]
    public void A_developer_lets_pucks_roll_in_with_the_next_shot_but_never_online()
    {
        using var stage = new TestStage(GameServices.Start);
        stage.App.Do(() => stage.App.Scenes.Load("LocalModeScene"));
        stage.Click("cheatMainButton");
        var match = stage.App.Do(() => Modes.Offline.LocalVsGameStateMain.Instance!.Match);
        match.FixFormation();
        stage.Click("btnPosition");
        stage.See("cheatTierTwoOptions");
        stage.Click("tierOneCheatOptions");
        stage.Click("PocketWhiteCoin");
        stage.Click("rangeCountSlider");
        Assert.Equal("2", stage.Read("rangeCount"));
        stage.Click("applyButton");
        stage.Until(() => match.Shoot(new(0.5f, 0)));
        stage.Until(() => match.Phase == Carrom.MatchPhase.TurnChange);
        Assert.Equal(new(2, 0, 0), match.Tallies[0]);

        stage.App.Do(() => new MadeUpMatch(GameType.freeStyle).Load<OnlineScene>("RefactoredGame"));
        stage.See("HudHandler");
        Assert.DoesNotContain(stage.App.Root.All(), node => node is TuningButton or CheatsForGameplay);
    }
#endif

    [Fact]
    public void Two_seats_shoot_in_turn_on_the_test_board()
    {
        using var stage = new TestStage(app =>
        {
            GameServices.Start(app);
            app.Root.Add(new LevelManager());
        });
        var board = stage.App.Do(() => stage.App.Find<BoardView>()!);
        foreach (var seat in new[] { 0, 1, 0 })
        {
            stage.Until(() => board.Aim.IsActivated);
            Assert.Equal(seat, board.Engine.turnHandler.currentTurn);
            stage.App.Do(() => board.Aim.Shoot(new(3, 0)));
            Assert.False(board.Aim.IsActivated);
        }
    }
}
