namespace Ardo.Realm.Accounts;

/// <summary>What the realm only remembers, and what goes back together with a step that fails.</summary>
public abstract class RollbackBase : ITracked
{
    bool ITracked.IsTracked { get; set; }

    /// <summary>It belongs to the world, not to a player's step: what has happened there has happened, and no full disk takes it back.</summary>
    public bool IsPermanent { get; init; }

    void ITracked.Save(Database database) { }

    void ITracked.AcceptChanges() => Forget();

    void ITracked.Undo()
    {
        Restore();
        Forget();
    }

    /// <summary>Called before something changes.</summary>
    protected void Change()
    {
        // What happens before the realm's first step belongs to none.
        if (IsPermanent || UnitOfWork.Current is not { } step || ((ITracked)this).IsTracked)
            return;
        Remember();
        step.Track(this);
    }

    /// <summary>Keeps what it is like now.</summary>
    protected abstract void Remember();

    /// <summary>Becomes again what it was.</summary>
    protected abstract void Restore();

    /// <summary>Lets go of what it was.</summary>
    protected abstract void Forget();
}
