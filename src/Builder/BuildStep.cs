namespace Ardo.Builder;

/// <summary>One part of the build: makes files from some sources, and runs only when one of them has changed.</summary>
public abstract class BuildStep
{
    /// <summary>Short name; the folder of what it makes.</summary>
    public abstract string Name { get; }

    /// <summary>Files and folders below content that it reads; "folder/**/name" for all files of that name.</summary>
    public abstract IReadOnlyList<string> Sources { get; }

    public virtual BuildPhase Phase => BuildPhase.Assets;

    public abstract void Make(StepFiles files);
}
