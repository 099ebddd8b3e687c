/*
 * Feeds recipes with one mistake each to the builder and compares the reported error. Things pass
 * through a whole build, which returns false and logs the message, while clips and places are read
 * directly and throw a ContentError whose text starts with file and line. xUnit makes a new
 * instance for each case, so no case sees the content files of another.
 */
using Ardo.Builder.World;
using Xunit;

namespace Ardo.Builder.Tests.World;

/// <summary>An invalid colour, number or comma in a recipe stops the build. The message names the file and the line, and explains what is valid.</summary>
public sealed class RecipeErrorTests : IDisposable
{
    readonly ContentFolder m_content = new();

    public void Dispose() => m_content.Dispose();

    [Theory]
    [InlineData("thing home house size=4,3 roof=tael accent=coral", "roof: unknown colour \"tael\"; a colour is six hexadecimal digits")]
    [InlineData("thing home house size=4,3 roof=teal*1,2 accent=coral", "roof: \"1,2\" is no number")]
    [InlineData("thing home house size=4 ,3 roof=teal accent=coral", "size=4 needs 2 numbers, with commas and no blanks between them: size=1,2")]
    [InlineData("thing home house size=4,,3 roof=teal accent=coral", "\"\" is no number; a fraction has a point, such as 1.5")]
    [InlineData("thing home house size=4,3 accent=coral", "the setting roof= is missing")]
    [InlineData("thing hedge bush flowers=pnik", "flowers: unknown colour \"pnik\"")]
    public void A_thing_names_its_line(string line, string error)
    {
        m_content.Write("world/things.txt", $"// things\n{line}\n");
        Assert.False(m_content.Build(new PropsStep()));
        Assert.Contains($"world/things.txt(2): error: {error}", m_content.Log.Replace('\\', '/'));
    }

    [Theory]
    [InlineData("  0 s hpi 0 1", 4, "unknown channel \"hpi\"; there are hip")]
    [InlineData("  0 s hip 0,5 1", 4, "\"0,5\" is no number")]
    [InlineData("  0 x hip 0 1", 4, "unknown ease \"x\"")]
    [InlineData("  0 s to bed", 4, "unknown stance bed; there are stand")]
    [InlineData("  0 s hip 0 1\nstance bed", 5, "a line must stand below stance bed")]
    public void A_clip_names_the_line_of_its_pose(string line, int number, string error)
    {
        string file = m_content.Write("world/clips.txt", $"stance stand\n  hip 0 0\nclip standing_idle01 1 stand\n{line}\n");
        var fault = Assert.Throws<ContentError>(() => new ClipLibrary(file).AnimationsOf("townsman"));
        Assert.StartsWith($"{file}({number}): error: {error}", fault.ToString());
    }

    [Theory]
    [InlineData("path line=0,0,5 wide=2", "line=0,0,5 needs 4 numbers")]
    [InlineData("path line=0,0,5,5,9 wide=2", "line has 5 numbers, but each of its points has 2")]
    public void A_place_names_its_line(string line, string error)
    {
        string file = m_content.Write("world/places/glade.txt", $"place glade size=64\n  {line}\n");
        var fault = Assert.Throws<ContentError>(() => new Terrain(ContentLine.Read(file)[0]));
        Assert.StartsWith($"{file}(2): error: {error}", fault.ToString());
    }
}
