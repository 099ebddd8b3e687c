namespace Ardo.Realm.Accounts;

/// <summary>The stored name of a section whose class has been renamed.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class StoredAsAttribute(string name) : Attribute
{
    public string Name => name;
}
