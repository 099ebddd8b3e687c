/*
 * Overfills the cache of shaped texts with 20,000 short rows and one very long text, and checks
 * that a lookup finds either nothing or the glyphs stored for that text.
 */
using Xunit;

namespace Ardo.Engine.Tests.Text;

public sealed class ShapedRunsTests
{
    [Fact]
    public void Many_more_texts_than_there_is_room_for_never_get_each_others_glyphs()
    {
        ShapedRuns runs = new();
        string[] texts = [.. Enumerable.Range(0, 20_000).Select(i => $"Row {i}"), new('x', 50_000)];
        for (int i = 0; i < texts.Length; i++)
        {
            Assert.False(runs.TryFind(texts[i], out _));
            // Writes the text's own number into each glyph as its cluster, so that glyphs of
            // another text are recognised.
            runs.Add(texts[i], texts[i].Length).Fill(new(0, i, 0, 0, 0));
            Assert.True(runs.TryFind(texts[i], out ReadOnlySpan<ShapedGlyph> own) && own[^1].Cluster == i);
            int earlier = Math.Max(0, i - 1000);
            // An earlier text may have been dropped by now, which is allowed. If it is found, it
            // has to be its own.
            if (runs.TryFind(texts[earlier], out ReadOnlySpan<ShapedGlyph> kept)) Assert.Equal(earlier, kept[0].Cluster);
        }
    }
}
