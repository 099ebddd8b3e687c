namespace Ardo.Builder;

/// <summary>One part of the build: makes files from some sources, and runs only when one of them has changed.</summary>
public abstract class Step
{
    /// <summary>Short name; the folder of what it makes.</summary>
    public abstract string Name { get; }

    /// <summary>Files and folders below content that it reads.</summary>
    public abstract IReadOnlyList<string> Sources { get; }

    /// <summary>Late steps run after the others and find what those made among their own sources.</summary>
    public virtual bool Late => false;

    public abstract void Make(StepFiles files);
}
