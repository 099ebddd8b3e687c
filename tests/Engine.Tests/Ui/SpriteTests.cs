/*
 * Calls OnFill directly and reads the vertices and texture coordinates it adds, so no panel or
 * scene is needed. A small atlas with known numbers is set up before the sprite, which is 40 × 20
 * units large and centred on 0, so its edges are at -20 and 20 across and -10 and 10 upwards.
 * Texture coordinates times 100 are atlas pixels.
 */
using System.Globalization;
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Ui;

/// <summary>Which part of the atlas a sprite draws where, in canvas units and pixels.</summary>
public sealed class SpriteTests : TestHost
{
    readonly Sprite m_sprite;

    public SpriteTests()
    {
        // An atlas of 100 × 100 pixels with two pixels per unit. "frame" is 20 × 10 units large, with an overhang of 2 and corners of 5 × 2.5 units.
        App.System<Atlases>().Add(new("test", """
            pixels 2
            frame 10 20 48 28 10 10 5 5 4
            bar 0 0 20 10 4 4 0 0 0
            plain 0 50 20 10 0 0 0 0 2
            """, new(100, 100)));
        m_sprite = new Node("sprite").Add<Sprite>();
        (m_sprite.Width, m_sprite.Height) = (40, 20);
    }

    [Theory]
    // Corners keep their size, the middle is stretched, and the overhang lies outside the widget.
    [InlineData("frame", SpriteType.Sliced, Flip.Nothing, 9, "-22..-15 10..24 | -15..15 24..44 | 15..22 44..58")]
    [InlineData("frame", SpriteType.Sliced, Flip.Horizontally, 9, "15..22 24..10 | -15..15 44..24 | -22..-15 58..44")]
    [InlineData("frame", SpriteType.Simple, Flip.Nothing, 1, "-24..24 10..58")]
    [InlineData("bar", SpriteType.Sliced, Flip.Nothing, 3, "-20..-18 0..4 | -18..18 4..16 | 18..20 16..20")]
    [InlineData("plain", SpriteType.Sliced, Flip.Nothing, 1, "-25..25 0..20")]
    [InlineData("plain", SpriteType.Tiled, Flip.Nothing, 35, "-20..-12 2..18")]
    public void PicturesAreCutByTheirType(string name, SpriteType type, Flip flip, int quads, string columns)
    {
        (m_sprite.SpriteName, m_sprite.Type, m_sprite.Flip) = (name, type, flip);
        (List<Vector3> places, List<Vector2> uvs) = Filled();
        // Plain is 16 × 6 pixels without its overhang, or 8 × 3 units. Tiles thus take 40 / 8 = 5
        // columns and 20 / 3, rounded up to 7, rows, which makes 35.
        Assert.Equal(quads * 4, places.Count);
        List<string> found = [];
        for (int i = 0; i < places.Count; i += 4)
        {
            // Vertices i and i + 2 are opposite corners of a quad. Quads above each other give the
            // same text, so each column is kept once.
            string column = string.Create(CultureInfo.InvariantCulture,
                $"{places[i].X:0.#}..{places[i + 2].X:0.#} {uvs[i].X * 100:0.#}..{uvs[i + 2].X * 100:0.#}");
            if (!found.Contains(column))
                found.Add(column);
        }
        // Only the start is compared, so that the tiled case needs to name just its first column.
        // In the simple case the overhang grows with the picture: 20 units are stretched to 40, so
        // 2 become 4 and the edge is at -24.
        Assert.StartsWith(columns, string.Join(" | ", found), StringComparison.Ordinal);
    }

    [Fact]
    public void RowsOfTheAtlasCountFromTheTop()
    {
        m_sprite.SpriteName = "frame";
        (List<Vector3> places, List<Vector2> uvs) = Filled();
        int low = places.IndexOf(places.MinBy(p => p.Y)), high = places.IndexOf(places.MaxBy(p => p.Y));
        Assert.Equal((-12f, 12f), (places[low].Y, places[high].Y));
        // The atlas gives rows 20 to 48 from the top, while v runs from the bottom: 1 - 0.48 =
        // 0.52 and 1 - 0.2 = 0.8.
        Assert.Equal((0.52f, 0.8f), (uvs[low].Y, uvs[high].Y));
    }

    [Fact]
    public void AFilledSpriteShowsItsShare()
    {
        (m_sprite.SpriteName, m_sprite.Type, m_sprite.FillAmount) = ("bar", SpriteType.Filled, 0.25f);
        // A quarter of 40 is 10, so the filled part ends at -20 + 10. Inverted, it is the last 10
        // units instead.
        Assert.Equal(-10, Filled().Places.Max(p => p.X));
        m_sprite.FillInvert = true;
        Assert.Equal((10f, 20f), (Filled().Places.Min(p => p.X), Filled().Places.Max(p => p.X)));
        (m_sprite.FillDirection, m_sprite.FillInvert) = (FillDirection.Circle, false); // clockwise from the top: a quarter fills the upper right
        Assert.All(Filled().Places, p => Assert.True(p.X > -0.01f && p.Y > -0.01f));
        m_sprite.FillAmount = 0;
        Assert.Empty(Filled().Places);
    }

    /// <summary>A bar whose value falls shows for a moment how much it has lost.</summary>
    [Fact]
    public void WhatABarHasLostGoesAlsoWhileItIsHidden()
    {
        Bar bar = new Node("health").Add<Bar>();
        (bar.Width, bar.Height, bar.TrailSprite, bar.Value) = (40, 20, "bar", 1);
        bar.Value = 0;
        // The value is 0 already, so what is drawn here is the trail.
        Assert.NotEmpty(Filled(bar).Places);
        bar.Node.Active = false;
        Pass(1);
        bar.Node.Active = true;
        // The second passed while the bar was inactive, and the trail must have run out all the
        // same.
        Assert.Empty(Filled(bar).Places);
    }

    [Fact]
    public void AnUnknownNameShowsNothingAndIsToldOnce()
    {
        m_sprite.SpriteName = "nothing";
        Assert.Empty(Filled().Places);
        Assert.Empty(Filled().Places);
        // The sprite was filled twice, but the message may come only once.
        Assert.Single(Messages, m => m.Text.Contains("nothing", StringComparison.Ordinal));
        m_sprite.SpriteName = "frame";
        m_sprite.MakePixelPerfect();
        // The picture's 40 × 20 pixels without overhang, at two pixels per unit.
        Assert.Equal((20, 10), (m_sprite.Width, m_sprite.Height));
    }

    (List<Vector3> Places, List<Vector2> Uvs) Filled(Sprite? sprite = null)
    {
        (List<Vector3> places, List<Vector2> uvs) = ([], []);
        (sprite ?? m_sprite).OnFill(places, uvs, []);
        return (places, uvs);
    }
}
