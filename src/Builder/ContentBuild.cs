using System.Diagnostics;
using Ardo.Builder.Packing;

namespace Ardo.Builder;

/// <summary>One run of the builder: the steps whose sources changed, then the archives that they touch.</summary>
/// <param name="shared">Where results of other working copies are; by default the user's own folder.</param>
public sealed class ContentBuild(string content, string output, IReadOnlyList<Step> steps, SharedWork? shared = null)
{
    private readonly string _made = Path.Combine(Path.GetDirectoryName(output) ?? ".", "made-" + Path.GetFileName(output));

    private readonly SharedWork _shared = shared ?? SharedWork.OfUser;

    private int _done;

    public bool Run(TextWriter log)
    {
        using IDisposable alone = BuildLock.Hold(Path.Combine(_made, "lock"), () => log.WriteLine("Waiting for another build of this content."));
        var watch = Stopwatch.StartNew();
        foreach (Step[] turn in steps.GroupBy(s => s.Turn).OrderBy(g => g.Key).Select(g => g.ToArray()))
        {
            bool[] fine = new bool[turn.Length];
            Parallel.For(0, turn.Length, i => fine[i] = RunStep(turn[i], log));
            if (fine.Contains(false)) return false;
        }
        try
        {
            new Packer(content, _made, output, steps).Pack(log);
        }
        catch (ContentError error)
        {
            log.WriteLine(error);
            return false;
        }
        log.WriteLine($"Content is ready ({watch.Elapsed.TotalSeconds:0.0} s).");
        return true;
    }

    private bool RunStep(Step step, TextWriter log)
    {
        string stampFile = Path.Combine(_made, step.Name + ".stamp");
        string[] roots = [content, .. steps.Where(s => s.Turn < step.Turn).Select(s => Path.Combine(_made, s.Name))];
        string stamp = StepCode.StampOf(step.GetType()) + Stamp.Of(roots.SelectMany(root => step.Sources.Select(source => Path.Combine(root, source))));
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp)
        {
            Interlocked.Increment(ref _done);
            return true;
        }

        var watch = Stopwatch.StartNew();
        var files = new StepFiles(content, Path.Combine(_made, step.Name), roots, _shared);
        try
        {
            File.Delete(stampFile);
            _shared.FetchOrMake(step.Name, stamp, files, () => step.Make(files), () => Log($"  {step.Name}: another build makes it"));
        }
        catch (ContentError error)
        {
            files.Report(error);
        }
        catch (AggregateException errors) when (errors.Flatten().InnerExceptions.All(e => e is ContentError))
        {
            foreach (Exception error in errors.Flatten().InnerExceptions) files.Report((ContentError)error);
        }
        if (files.Errors.Count > 0)
        {
            lock (log)
                foreach (ContentError error in files.Errors.OrderBy(e => e.File, StringComparer.Ordinal).ThenBy(e => e.Line)) log.WriteLine(error);
            return false;
        }
        File.WriteAllText(stampFile, stamp);
        Log($"  {Interlocked.Increment(ref _done)} of {steps.Count}: {step.Name} ({watch.Elapsed.TotalSeconds:0.0} s)");
        return true;

        void Log(string line)
        {
            lock (log) log.WriteLine(line);
        }
    }
}
