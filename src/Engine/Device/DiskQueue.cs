namespace Ardo.Engine;

/// <summary>Does the game's work with files in the background, in the order of the calls: a slow disk may take a second for each file.</summary>
public static class DiskQueue
{
    static Task s_last = Task.CompletedTask;

    /// <summary>Adds work. Called on the main thread.</summary>
    public static void Post(Action work) => s_last = s_last.ContinueWith(_ => Do(work), TaskScheduler.Default);

    /// <summary>Waits until all work so far is done. Call it before reading a file that this queue writes. The engine calls it at the end of its run.</summary>
    public static void Wait() => s_last.Wait();

    static void Do(Action work)
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            Log.Fault(e, work.Target, "work with files");
        }
    }
}
