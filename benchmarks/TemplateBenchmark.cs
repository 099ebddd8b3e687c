/*
 * Reads a window's template once to check it for mistakes, then times repeated reading and
 * repeated copying of the result.
 */
namespace Ardo.Benchmarks;

/// <summary>Measures parsing a window's template, and creating the window from the parsed template.</summary>
sealed class TemplateBenchmark : Benchmark
{
    /// <summary>
    /// The text isn't interpolated, so {i} reaches the template reader as it stands. Two spaces of
    /// indentation remain, which put the row below the box.
    /// </summary>
    const string Row = """
          row{i}*10       group 0,200 step=0,-40
            name          label 200x24 -100,0 @strong "Name"
            price         label 100x24 100,0 @value "1,250"
            buy           button 100x40 200,0 @yes_small "Buy"
            icon          sprite 32x32 -220,0 sprite=white
        """;

    public override void Run()
    {
        App.Forget();
        List<TemplateProblem> problems = [];
        string text = "box widget 640x480\n" + Row;
        Node template = Templates.Read("bench", text, _ => null, problems);
        Tell("mistakes in it", problems.Count, "", 0);
        Tell("reading a window of 60 widgets", Median(() => Templates.Read("bench", text, _ => null, problems), 100), "ms", 5);
        // Each copy is destroyed at once, so that copies don't pile up between the rounds.
        Tell("making one", Median(() => template.Copy().Destroy(now: true), 100), "ms", 2);
        App.Loop.End();
    }
}
