namespace Ardo.Realm.Accounts;

/// <summary>All that one step of the realm touches: saved together at its end, or taken back together.</summary>
sealed class UnitOfWork(Database database)
{
    [ThreadStatic] static UnitOfWork? s_present;

    readonly List<ITracked> m_looked = [];
    readonly List<Action> m_undo = [];

    /// <summary>Those of the step in whose middle this thread is; null between two steps.</summary>
    public static UnitOfWork? Current => s_present;

    /// <summary>How many steps have been taken back.</summary>
    public int Undone { get; private set; }

    /// <summary>From now on this thread works at a step, until it is saved or taken back.</summary>
    public void Begin() => s_present = this;

    public static void End() => s_present = null;

    /// <summary>Has something compared at the end of the step.</summary>
    public void Track(ITracked tracked)
    {
        if (tracked.IsTracked)
            return;
        // Whoever reads beside the step must not disturb its end.
        lock (m_looked)
        {
            if (tracked.IsTracked)
                return;
            tracked.IsTracked = true;
            m_looked.Add(tracked);
        }
    }

    /// <summary>Says how to take back what else the step has changed; called when all that is kept is as it was.</summary>
    public void OnUndo(Action undo) => m_undo.Add(undo);

    /// <exception cref="Microsoft.Data.Sqlite.SqliteException">Nothing was saved; the step must be taken back.</exception>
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
    /// For what has happened whether it can be saved or not, such as that somebody has gone: at worst what was saved before stays saved. False then.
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
            // What is put back is looked at again on the way.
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
