/*
 * Checks that the attribution events are written as JSON lines to the service's file, with a clock
 * that stands still.
 */
namespace Strivane.Game.Tests;

public class AttributionTests
{
    [Fact]
    public void Events_are_lines_of_a_file_in_the_data_folder()
    {
        // 20:00 UTC is expected in the file as 01:30 AM on the next day, five and a half hours
        // ahead, whatever zone the machine is in.
        var evening = new DateTime(2031, 3, 4, 20, 0, 0, DateTimeKind.Utc);
        using var stage = new TestStage(GameServices.Start, parts: new() { Clock = evening.ToLocalTime });
        stage.App.Do(() =>
        {
            AppsFlyerEventHandler.IAPEvent("0.99", "A \"heap\"", "coins_1", "USD");
            // An app-open advert writes no line, so four calls leave three.
            AppsFlyerEventHandler.AdsEvent(AdType.APP_OPEN);
            AppsFlyerEventHandler.AdsEvent(AdType.VIDEO);
            AppsFlyerEventHandler.DeviceInfoEvent();
        });

        var service = stage.App.Get<LocalAttribution>();
        var (install, device) = stage.App.Do(() => (service.InstallId, Device.Id));
        Assert.Equal(
        [
            """{"name":"af_purchase","values":{"af_currency":"USD","af_revenue":"0.99","af_quantity":"1","af_content_type":"A \"heap\"","""
                + "\"af_content_id\":\"coins_1\",\"af_date_a\":\"05/03/2031 01:30 AM\"}}",
            """{"name":"af_ads_rewarded_video","values":{}}""",
            $$$"""{"name":"af_device_info","values":{"af_id":"{{{install}}}","af_device_id":"{{{device}}}"}}""",
        ], File.ReadAllLines(service.FilePath));
    }
}
