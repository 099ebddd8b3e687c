namespace Ardo.Realm.Accounts;

/// <summary>The name that a section has in stores where its class has another one by now.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class StoredAsAttribute(string name) : Attribute
{
    public string Name => name;
}
