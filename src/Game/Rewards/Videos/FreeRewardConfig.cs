namespace Strivane.Game;

/// <summary>The free coins and cash for watching a video.</summary>
public sealed class FreeRewardConfig
{
    public int enable_tab = 2;
    public int custom_enabled = 1;
    public FreeRewardConfigData coin = new();
    public FreeRewardConfigData cash = new();
}

/// <summary>Who may skip the waiting time, by how much and how often.</summary>
public sealed class FreeRewardConfigData
{
    public int minimum_wallet_balance;
    public float skip_time_hr;
    public int skip_button_frequency;
    public float threshold_hide_skip_hr;
}
