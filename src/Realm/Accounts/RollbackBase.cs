namespace Ardo.Realm.Accounts;

/// <summary>Base class of data that is kept in memory only and restored if a transaction fails.</summary>
public abstract class RollbackBase : ITracked
{
    bool ITracked.IsTracked { get; set; }

    /// <summary>Whether changes are kept even if the transaction fails. For the state of the game world, which other players have already seen.</summary>
    public bool IsPermanent { get; init; }

    void ITracked.Save(Database database) { }

    void ITracked.AcceptChanges() => Forget();

    void ITracked.Undo()
    {
        Restore();
        Forget();
    }

    /// <summary>Must be called before each change.</summary>
    protected void Change()
    {
        // At startup there is no transaction yet.
        if (IsPermanent || UnitOfWork.Current is not { } step || ((ITracked)this).IsTracked)
            return;
        Remember();
        step.Track(this);
    }

    /// <summary>Saves the current state.</summary>
    protected abstract void Remember();

    /// <summary>Restores the saved state.</summary>
    protected abstract void Restore();

    /// <summary>Discards the saved state.</summary>
    protected abstract void Forget();
}
