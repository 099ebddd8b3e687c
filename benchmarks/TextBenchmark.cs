/*
 * Times one reused TextLayout with short Latin and Thai texts that repeat in each round, with
 * texts that are new each time, and with one long wrapped text.
 */
namespace Ardo.Benchmarks;

/// <summary>Measures the text layout that every label runs when its text changes.</summary>
sealed class TextBenchmark : Benchmark
{
    const int Texts = 10_000;

    public override void Run()
    {
        Fonts fonts = new();
        TextLayout layout = new(fonts);
        TextStyle style = new(fonts.Face("text"), 16);
        int run = 0;
        string[] texts = [.. Enumerable.Range(0, Texts).Select(i => $"Item {i}")];
        string[] thai = [.. Enumerable.Range(0, Texts).Select(i => $"ไอเทม {i}")];
        Tell("10,000 short texts", Median(() => Set(texts), 20), "ms", 26);
        Tell("10,000 short Thai texts", Median(() => Set(thai), 20), "ms", 40);
        Tell("10,000 texts never seen before", Median(() =>
        {
            // The round's number makes each text new, such as "2.17" in the second round. Building
            // these strings is part of the time, unlike for the arrays above.
            run++;
            for (int i = 0; i < Texts; i++) layout.Set($"{run}.{i}", style);
        }, 20), "ms");
        // The sentence has 75 characters with its last space, and 20 × 75 = 1,500.
        string story = string.Concat(Enumerable.Repeat("What you have found stays yours, and the way back in opens again tomorrow. ", 20));
        Tell("a text of 1,500 letters, wrapped", Median(() => layout.Set(story, style, 300)), "ms");
        // The same text has just been laid out above, so only what a repeated layout allocates is
        // counted.
        Tell("allocated for it", Allocated(() => layout.Set(story, style, 300)), "bytes", 0);
        fonts.End();

        void Set(string[] all)
        {
            foreach (string text in all) layout.Set(text, style, 200);
        }
    }
}
