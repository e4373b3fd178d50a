namespace Strivane.Game.Tests;

public class FirstPicturesTests
{
    [Fact]
    public void The_next_start_draws_what_the_last_one_began_with()
    {
        var folder = Directory.CreateTempSubdirectory();
        var list = Path.Combine(folder.FullName, "first-pictures.txt");
        File.WriteAllLines(list, ["", "no list at all", "0 -3 coin", "999999999 9 coin", "50 50 nothing", "37 41 coin"]);
        var pictures = new FirstPictures(folder.FullName);
        Assert.True(SpinWait.SpinUntil(Drawn, TimeSpan.FromSeconds(30)));
        folder.Delete(recursive: true);
        pictures.Save(); // nowhere to write: nothing happens

        bool Drawn()
        {
            pictures.Save();
            var lines = File.ReadAllLines(list);
            return lines.Contains("37 41 coin") && !lines.Contains("no list at all") && !lines.Contains("50 50 nothing");
        }
    }
}
