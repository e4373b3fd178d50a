namespace Strivane.Game;

/// <summary>In a development build the debug key opens the first network's own test screens.</summary>
sealed class AdTest(PrimaryAdHandler handler) : Node("AdTest")
{
    protected override void OnWake()
    {
        App.DebugKey.Add(this, OnMediTest);
        App.DebugKey.Add(this, handler.OpenAdInspector);
    }

    void OnMediTest() => App.Get<IPrimaryNetwork>().OpenMediationTest();
}
