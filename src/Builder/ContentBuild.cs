using System.Diagnostics;
using Ardo.Builder.Packing;
using Ardo.Wire;

namespace Ardo.Builder;

/// <summary>One run of the builder: runs the steps whose sources changed, then writes the archives that contain their output.</summary>
/// <param name="shared">The cache of results from other working copies; null for the one in the user's folder.</param>
public sealed class ContentBuild(string content, string output, IReadOnlyList<BuildStep> steps, BuildCache? shared = null)
{
    readonly string m_made = Path.Combine(Path.GetDirectoryName(output) ?? ".", "made-" + Path.GetFileName(output));

    readonly BuildCache m_shared = shared ?? BuildCache.OfUser;

    int m_done;
    BuildProgress? m_progress;

    public bool Run(TextWriter log)
    {
        try
        {
            return Build(log);
        }
        catch (Exception e) when (IsDiskFull(e))
        {
            log.WriteLine($"The disk is full, so the content can't be built in {output}. Make room, and start again.");
            return false;
        }
    }

    /// <summary>
    /// Whether a full disk caused the exception, or one of several exceptions of steps that ran in parallel. Windows has its own error code for it.
    /// </summary>
    static bool IsDiskFull(Exception e) => e is AggregateException all ? all.InnerExceptions.Any(IsDiskFull)
        : e is IOException && e.HResult == (OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28);

    bool Build(TextWriter log)
    {
        using IDisposable alone = LockFile.Take(Path.Combine(m_made, "lock"), () => log.WriteLine("Waiting for another build of this content."));
        var watch = Stopwatch.StartNew();
        var packer = new Packer(content, m_made, output, steps);
        // Disposing also deletes the progress file of a killed build. Otherwise the game would wait for the end of that build.
        using BuildProgress progress = new(output, steps.Count);
        foreach (BuildStep[] turn in steps.GroupBy(s => s.Phase).OrderBy(g => g.Key).Select(g => g.ToArray()))
        {
            bool[] fine = new bool[turn.Length];
            Parallel.For(0, turn.Length, i => fine[i] = RunStep(turn[i], log));
            if (fine.Contains(false)) return false;
            if (packer.HasPacked || turn[0].Phase != BuildPhase.FirstWindow) continue;
            // With the resources packed so far the game can already open its window, where it shows the progress of the build.
            packer.PackFirst(log);
            m_progress = progress;
            progress.Report(m_done);
        }
        try
        {
            packer.Pack(log);
        }
        catch (ContentError error)
        {
            log.WriteLine(error);
            return false;
        }
        catch (AggregateException errors) when (errors.Flatten().InnerExceptions[0] is ContentError error)
        {
            log.WriteLine(error);
            return false;
        }
        log.WriteLine($"Content is ready ({watch.Elapsed.TotalSeconds:0.0} s).");
        return true;
    }

    bool RunStep(BuildStep step, TextWriter log)
    {
        string stampFile = Path.Combine(m_made, step.Name + ".stamp");
        string[] roots = [content, .. steps.Where(s => s.Phase < step.Phase).Select(s => Path.Combine(m_made, s.Name))];
        string stamp = CodeHash.OfStep(step.GetType(), step.Sources)
            + ContentHash.Of(roots.SelectMany(root => step.Sources.Select(source => Path.Combine(root, source))));
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp)
        {
            Interlocked.Increment(ref m_done);
            return true;
        }

        var watch = Stopwatch.StartNew();
        var files = new StepFiles(content, Path.Combine(m_made, step.Name), roots, m_shared);
        try
        {
            File.Delete(stampFile);
            m_shared.FetchOrMake(step.Name, stamp, files, () => step.Make(files), () => Log($"  {step.Name}: another build makes it"));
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
        int done = Interlocked.Increment(ref m_done);
        m_progress?.Report(done);
        Log($"  {done} of {steps.Count}: {step.Name} ({watch.Elapsed.TotalSeconds:0.0} s)");
        return true;

        void Log(string line)
        {
            lock (log) log.WriteLine(line);
        }
    }
}
