/*
 * Checks that window templates refer only to sprites, texts and textures that exist. The
 * constructor lays down a minimum of content that is the same for all cases, and each case adds a
 * template with one line to test. The steps for sprites and texts are passed to Build ahead of
 * TemplateCheck.
 */
using Ardo.Builder.Checks;
using Ardo.Builder.Look;
using Ardo.Builder.Texts;
using Xunit;

namespace Ardo.Builder.Tests;

public sealed class TemplateCheckTests : IDisposable
{
    private readonly ContentFolder _content = new();

    public TemplateCheckTests()
    {
        // These are the names the cases may use: the sprite plate, text 5 and the texture
        // look/sky.
        _content.Write("look/sprites.txt", "plate 8x8 0 0: fill C2 0 FFFFFF");
        _content.Write("look/icons.txt", "");
        _content.Write("text/English/a.txt", "5 Yes");
        _content.Write("builtin/look/sky.png", "");
    }

    public void Dispose() => _content.Dispose();

    /// <summary>
    /// The cases without a fault show what is let through: another case in the path of a texture,
    /// names in a comment, and a sprite name with a placeholder such as {i}.
    /// </summary>
    [Theory]
    [InlineData("box sprite 5x5 sprite=plate #5 mainTexture=look/Sky", null)]
    [InlineData("// box sprite=stone #6", null)]
    [InlineData("box*2 sprite 5x5 sprite=plate{i}", null)]
    [InlineData("box sprite 5x5 sprite=stone", "there is no sprite stone")]
    [InlineData("box label 5x5 #6", "there is no text 6")]
    [InlineData("box texture 5x5 mainTexture=look/sea", "there is no look/sea")]
    public void Templates_may_name_only_what_there_is(string line, string? fault)
    {
        // The window takes the first line, which puts the tested line in the second, as the
        // expected message says.
        _content.Write("bundle/ui/a/window.ui", ": Window\n" + line);
        bool fine = _content.Build(new AtlasStep(), new TextStep(), new TemplateCheck());
        Assert.Equal(fault == null, fine);
        if (fault != null) Assert.Contains("window.ui(2): error: " + fault, _content.Log);
    }
}
