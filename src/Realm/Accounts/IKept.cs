namespace Ardo.Realm.Accounts;

/// <summary>Something that a step may have changed.</summary>
interface IKept
{
    /// <summary>True while it waits for the end of the step.</summary>
    bool IsLooked { get; set; }

    /// <summary>Writes what has changed, if anything.</summary>
    void Save(Database database);

    /// <summary>What was written is safe.</summary>
    void Settle();

    /// <summary>Goes back to what was saved last.</summary>
    void Undo();
}
