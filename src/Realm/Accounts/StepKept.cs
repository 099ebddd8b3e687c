namespace Ardo.Realm.Accounts;

/// <summary>What the realm only remembers, and what goes back together with a step that fails.</summary>
public abstract class StepKept : IKept
{
    bool IKept.IsLooked { get; set; }

    /// <summary>It belongs to the world, not to a player's step: what has happened there has happened, and no full disk takes it back.</summary>
    public bool IsOfTheWorld { get; init; }

    void IKept.Save(Database database) { }

    void IKept.Settle() => Forget();

    void IKept.Undo()
    {
        Restore();
        Forget();
    }

    /// <summary>Called before something changes.</summary>
    protected void Change()
    {
        // What happens before the realm's first step belongs to none.
        if (IsOfTheWorld || Changes.Present is not { } step || ((IKept)this).IsLooked)
            return;
        Remember();
        step.Look(this);
    }

    /// <summary>Keeps what it is like now.</summary>
    protected abstract void Remember();

    /// <summary>Becomes again what it was.</summary>
    protected abstract void Restore();

    /// <summary>Lets go of what it was.</summary>
    protected abstract void Forget();
}
