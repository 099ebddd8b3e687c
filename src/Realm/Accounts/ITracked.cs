namespace Ardo.Realm.Accounts;

/// <summary>Something that a step may have changed.</summary>
interface ITracked
{
    /// <summary>True while it waits for the end of the step.</summary>
    bool IsTracked { get; set; }

    /// <summary>Writes what has changed, if anything.</summary>
    void Save(Database database);

    /// <summary>What was written is safe.</summary>
    void AcceptChanges();

    /// <summary>Goes back to what was saved last.</summary>
    void Undo();
}
