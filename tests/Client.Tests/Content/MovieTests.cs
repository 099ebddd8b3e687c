/*
 * Checks that SMIModel finds the line for a moment of the film; it remembers its place between
 * calls, so the order of the moments matters.
 */
using Ardo.CutScenes;
namespace Ardo.Content;

public class MovieTests
{
    [Fact]
    public void LinesStandBelowTheFilmInTheirTime()
    {
        SMIModel lines = new();
        Assert.Equal("", lines.GetSubtitle(100));
        // The fraction of a time is dropped, so 4000.9 begins at 4000. The start belongs to the
        // subtitle, the end doesn't.
        lines.Set([new() { StartTime = "1000", EndTime = "3000", Text = "Hello" }, new() { StartTime = "4000.9", EndTime = "5000", Text = "Again" }]);
        (int Time, string Line)[] film = [(0, ""), (999, ""), (1000, "Hello"), (2999, "Hello"), (3000, ""), (-1, ""), (4000, "Again"), (4999, "Again"),
            (5000, ""), (9000, "")];
        Assert.Equal(film, film.Select(moment => (moment.Time, lines.GetSubtitle(moment.Time))));
        // After a jump back in the film, each call goes back by one subtitle.
        Assert.Equal(["", "Hello", ""], Enumerable.Range(0, 3).Select(_ => lines.GetSubtitle(500)));
    }
}
