namespace Ardo.Realm.Accounts;

/// <summary>
/// A transaction of the realm: all objects that are touched while a packet or timer is handled. They are saved together or restored together.
/// </summary>
sealed class UnitOfWork(Database database)
{
    [ThreadStatic] static UnitOfWork? s_present;

    readonly List<ITracked> m_looked = [];
    readonly List<Action> m_undo = [];

    /// <summary>The transaction that this thread is working on; null between two transactions.</summary>
    public static UnitOfWork? Current => s_present;

    /// <summary>The number of transactions that were rolled back.</summary>
    public int Undone { get; private set; }

    /// <summary>Starts a transaction on this thread.</summary>
    public void Begin() => s_present = this;

    public static void End() => s_present = null;

    /// <summary>Registers an object, which is then compared and saved at the end of the transaction.</summary>
    public void Track(ITracked tracked)
    {
        if (tracked.IsTracked)
            return;
        // Locked, because other threads can load data while the transaction is being saved.
        lock (m_looked)
        {
            if (tracked.IsTracked)
                return;
            tracked.IsTracked = true;
            m_looked.Add(tracked);
        }
    }

    /// <summary>Registers an action that undoes a change to something that isn't tracked. It runs after all tracked objects have been restored.</summary>
    public void OnUndo(Action undo) => m_undo.Add(undo);

    /// <exception cref="Microsoft.Data.Sqlite.SqliteException">Nothing was saved; the caller must roll the transaction back.</exception>
    public void Save()
    {
        for (int i = 0; i < m_looked.Count; i++)
            m_looked[i].Save(database);
        database.Commit();
        lock (m_looked)
        {
            foreach (ITracked tracked in m_looked)
            {
                tracked.AcceptChanges();
                tracked.IsTracked = false;
            }
            m_looked.Clear();
        }
        m_undo.Clear();
    }

    /// <summary>
    /// Saves changes that can't be undone, such as a player's disconnection. If that fails, the saved data keeps its previous state, and false is returned.
    /// </summary>
    public bool SaveIfPossible()
    {
        try
        {
            Save();
            return true;
        }
        catch (Microsoft.Data.Sqlite.SqliteException)
        {
            lock (m_looked)
            {
                foreach (ITracked remembered in m_looked.OfType<RollbackBase>())
                {
                    remembered.AcceptChanges();
                    remembered.IsTracked = false;
                }
                m_looked.RemoveAll(tracked => tracked is RollbackBase);
            }
            m_undo.Clear();
            RollBack();
            return false;
        }
    }

    public void RollBack()
    {
        Undone++;
        try
        {
            // A loop by index, because restoring an object can register others.
            for (int i = 0; i < m_looked.Count; i++)
                m_looked[i].Undo();
            database.Rollback();
            for (int i = m_undo.Count - 1; i >= 0; i--)
                m_undo[i]();
        }
        finally
        {
            lock (m_looked)
            {
                m_looked.ForEach(tracked => tracked.IsTracked = false);
                m_looked.Clear();
            }
            m_undo.Clear();
        }
    }
}
