using item_meta;

namespace Ardo.Data;

/// <summary>The models of the player's state, each made when it is first asked for.</summary>
public sealed partial class DataManager : Singleton<DataManager>
{
    /// <summary>Whether what is worn at a place follows the character's bones; all else hangs at one point.</summary>
    public static readonly IReadOnlyDictionary<EquipType_e, bool> ms_NeedBoneLink = Enum.GetValues<EquipType_e>().Distinct()
        .ToDictionary(type => type, type => type is EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes or EquipType_e.Weapon);

    readonly OrderedDictionary<string, IData> m_dicData = [];

    /// <summary>The player's own unit while it stands in a zone.</summary>
    public IPlayerUnit? Player { get; set; }

    /// <summary>The model of this class.</summary>
    public T Access<T>()
        where T : class, IData, new() => Access<T>(typeof(T).Name);

    /// <summary>The model under its class name.</summary>
    public T Access<T>(string name)
        where T : class, IData, new()
    {
        if (m_dicData.TryGetValue(name, out IData? known)) return (T)known;
        T model = new();
        // Known before its set-up, which may ask for it.
        m_dicData.Add(name, model);
        model.Initialize();
        return model;
    }

    /// <summary>The model of this class if it was ever asked for; nothing is made.</summary>
    public T? Known<T>()
        where T : class, IData => m_dicData.GetValueOrDefault(typeof(T).Name) as T;

    public void Clear<T>()
        where T : class, IData => Drop(typeof(T).Name);

    /// <summary>Drops every model, or every one but the account's.</summary>
    public void ClearAll(bool exceptAccountData)
    {
        while (m_dicData.Keys.FirstOrDefault(name => !exceptAccountData || name != "Account") is { } name) Drop(name);
    }

    /// <summary>Drops what the server sends anew after a reconnection.</summary>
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
            // Still known while it ends: asking for it then must not make a new one.
            m_dicData.GetValueOrDefault(name)?.Release();
        }
        finally
        {
            m_dicData.Remove(name);
        }
    }
}
