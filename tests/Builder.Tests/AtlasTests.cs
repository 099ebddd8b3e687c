/*
 * Checks AtlasStep through its results: each test writes look/sprites.txt and look/icons.txt into
 * a ContentFolder, builds, then reads the finished table or the log. xUnit creates a new instance
 * for each case, so the cases share no files.
 */
using Ardo.Builder.Look;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class AtlasTests : IDisposable
{
    readonly ContentFolder m_content = new();

    public void Dispose() => m_content.Dispose();

    [Fact]
    public void A_row_of_a_table_makes_a_sprite_with_its_values_filled_in()
    {
        m_content.Write("look/icons.txt", "");
        // The rows give the names no and no_big, as - leaves {size} empty; {r+4} becomes 11 and
        // 12.
        m_content.Write("look/sprites.txt", """
            copper = F6D0A6>8A5236
            rows size  height r
              -        48     7
              _big     56     8
            no{size} 48x{height} {r+4}/16 6: fill C{r} 0 copper
            """);

        Assert.True(m_content.Build(new AtlasStep()), m_content.Log);

        using var builtin = m_content.Open("builtin");
        using var table = new StreamReader(builtin.GetEntry("assets/look/common.atlas")!.Open());
        Assert.Equal("pixels 2", table.ReadLine());
        // Numbers are doubled: (48 + 2 * 6) * 2 = 120, 16 * 2 = 32, 11 * 2 = 22. The two numbers
        // after the name may vary.
        Assert.Matches(@"^no \d+ \d+ 120 120 32 32 22 22 12$", table.ReadLine());
        Assert.Matches(@"^no_big \d+ \d+ 120 136 32 32 24 24 12$", table.ReadLine());
    }

    [Theory]
    [InlineData("a 8x8 0 0: fill C2 0 nocolour", "", "sprites.txt(1): error: a: nocolour is no colour")]
    [InlineData("\na 8x8 0 0: stripes 2", "", "sprites.txt(2): error: a: no layer is named stripes")]
    [InlineData("a 8x8", "", "sprites.txt(1): error: expected: name")]
    [InlineData("a 8x8 0 0: fill C2 0 FFFFFF", "[8x8 0 0: sign {1} {2} 1]\nb Swordd FFFFFF",
        "icons.txt(2): error: Swordd is not in the icon set; near it are Sword")]
    [InlineData("a 8x8 0 0: fill C2 0 FFFFFF", "[8x8 0 0: sign {1} {2} 1]\nb Sword", "icons.txt(2): error: b: the recipe above needs more words")]
    [InlineData("a 8x8 0 0: fill C2 0 FFFFFF", "[8x8 0 0: sign {1} FFFFFF 1]\na Sword", "icons.txt(2): error: a: there is a sprite a already")]
    public void Errors_tell_file_and_line(string sprites, string icons, string error)
    {
        m_content.Write("look/sprites.txt", sprites);
        m_content.Write("look/icons.txt", icons);
        Assert.False(m_content.Build(new AtlasStep()));
        Assert.Contains(error, m_content.Log);
    }
}
