namespace Strivane.Kit;

/// <summary>A row with a switch; a tap anywhere on it turns the switch.</summary>
public sealed class SwitchRow : SettingRow
{
    public SwitchRow(string name, Sign sign, string text, bool on) : base(name, sign, text)
    {
        Switch = PutSwitch(on);
    }

    public Switch Switch { get; }

    protected override void OnClick() => Switch.On = !Switch.On;
}
