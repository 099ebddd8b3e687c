namespace Ardo.Realm.Accounts;

/// <summary>An object whose changes belong to the current transaction.</summary>
interface ITracked
{
    /// <summary>Whether the object is registered with the current transaction.</summary>
    bool IsTracked { get; set; }

    /// <summary>Writes the changes to the database, if there are any.</summary>
    void Save(Database database);

    /// <summary>Called after the transaction was committed.</summary>
    void AcceptChanges();

    /// <summary>Restores the state before the transaction.</summary>
    void Undo();
}
