using questInfo_meta;
using quest_meta;

namespace Ardo;

/// <summary>Auto-play has to complete the first chapter after a single click, and the character never stands still for long.</summary>
public sealed class AutoStoryTests
{
    [Fact]
    public void One_press_plays_the_first_chapter()
    {
        int last = 0;
        using StoryPlayer player = new()
        {
            Changes = data =>
            {
                last = data.Rows<questInfo_data>()[1].Quest_lists[^1].Quest_meta_id;
                foreach (quest_data quest in data.Rows<quest_data>().Values) quest.Min_level = Math.Min(quest.Min_level, (short)5);
            },
        };
        (bool done, string report) = player.Play(job: 0, 1008);
        Assert.True(done, report);
        Assert.True(player.LongestStand < 60, report);
        Assert.True(player.LongestIdleness < 12, report);
        Assert.True(player.Work < 0.1, $"{player.Work} ms");
    }
}
