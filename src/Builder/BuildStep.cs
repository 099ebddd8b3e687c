namespace Ardo.Builder;

/// <summary>A build step, which makes files from sources. It runs only if its sources or its code have changed.</summary>
public abstract class BuildStep
{
    /// <summary>Short name of the step, and of the folder with its output.</summary>
    public abstract string Name { get; }

    /// <summary>Source files and folders, relative to the content folder; "folder/**/name" stands for all files of that name.</summary>
    public abstract IReadOnlyList<string> Sources { get; }

    public virtual BuildPhase Phase => BuildPhase.Assets;

    public abstract void Make(StepFiles files);
}
