using item_meta;

namespace Ardo.Data;

/// <summary>Holds all data models of the client. Each is created when it is first used.</summary>
public sealed partial class DataManager : Singleton<DataManager>
{
    /// <summary>Whether equipment of this type follows the character's bones. Other equipment is attached at a single point.</summary>
    public static readonly IReadOnlyDictionary<EquipType_e, bool> ms_NeedBoneLink = Enum.GetValues<EquipType_e>().Distinct()
        .ToDictionary(type => type, type => type is EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes or EquipType_e.Weapon);

    readonly OrderedDictionary<string, IData> m_dicData = [];

    /// <summary>The player's own unit; null while it isn't in a zone.</summary>
    public IPlayerUnit? Player { get; set; }

    /// <summary>Returns the model of this class and creates it if necessary.</summary>
    public T Access<T>()
        where T : class, IData, new() => Access<T>(typeof(T).Name);

    /// <summary>Returns the model with this class name and creates it if necessary.</summary>
    public T Access<T>(string name)
        where T : class, IData, new()
    {
        if (m_dicData.TryGetValue(name, out IData? known)) return (T)known;
        T model = new();
        // Added before Initialize is called, since that may access the model.
        m_dicData.Add(name, model);
        model.Initialize();
        return model;
    }

    /// <summary>Returns the model if it exists, without creating it.</summary>
    public T? Known<T>()
        where T : class, IData => m_dicData.GetValueOrDefault(typeof(T).Name) as T;

    public void Clear<T>()
        where T : class, IData => Drop(typeof(T).Name);

    /// <summary>Removes all models, or all except the account.</summary>
    public void ClearAll(bool exceptAccountData)
    {
        while (m_dicData.Keys.FirstOrDefault(name => !exceptAccountData || name != "Account") is { } name) Drop(name);
    }

    /// <summary>Removes the models whose data the server sends again after a reconnection.</summary>
    public void OnReconnect()
    {
        Drop("Favorability");
        Drop("AccessReward");
        Drop("CollectionBook");
    }

    void Drop(string name)
    {
        try
        {
            // The model is only removed after its release, since accessing it meanwhile must not create a new one.
            m_dicData.GetValueOrDefault(name)?.Release();
        }
        finally
        {
            m_dicData.Remove(name);
        }
    }
}
