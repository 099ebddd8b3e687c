using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using activate_meta;
using item_meta;
using trigger_meta;
using unit_meta;

namespace Ardo.Realm.Rules;

/// <summary>The tables and the configuration that the realm uses. The client loads the same files.</summary>
public sealed class GameData
{
    const string Root = "bundle/", TemplateEnding = ".ui", Texts = "/string/english.txt";

    static readonly JsonSerializerOptions s_fields = new() { IncludeFields = true };

    readonly Dictionary<Type, object> m_rows = [];
    readonly Dictionary<string, Lazy<Ground>> m_grounds = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Limits and prices from the client's configuration.</summary>
    public RealmConfig Config { get; init; } = new();

    /// <summary>Reads all tables and the configuration from the packs of the built content.</summary>
    public static GameData Load(string contentFolder)
    {
        RealmConfig? realmConfig = null;
        GameData tables = new();
        Dictionary<int, string> texts = [];
        if (!Directory.Exists(contentFolder))
            return tables;
        foreach (string pack in Directory.EnumerateFiles(contentFolder, "*.ardo", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            byte[]? grounds = null;
            using ZipArchive archive = ZipFile.OpenRead(pack);
            foreach (ZipArchiveEntry entry in archive.Entries)
            {
                string name = Path.GetFileNameWithoutExtension(entry.Name);
                if (entry.FullName.Contains("/meta_data/", StringComparison.Ordinal) && name.Contains('@'))
                    tables.AddTable(name[(name.IndexOf('@') + 1)..], Bytes(entry));
                else if (entry.FullName.Contains("/navmesh/", StringComparison.Ordinal))
                    tables.m_grounds[name] = Unread(grounds ??= File.ReadAllBytes(pack), entry.FullName);
                else if (TemplateName(entry.FullName) is { } template)
                    tables.Templates.Add(template);
                else if (name == "ardodata")
                    realmConfig ??= JsonSerializer.Deserialize<RealmConfig>(Bytes(entry), s_fields);
                else if (entry.FullName.EndsWith(Texts, StringComparison.OrdinalIgnoreCase))
                    Wire.TabText.Read(Encoding.UTF8.GetString(Bytes(entry)), dropAfterBadId: false, (id, text) => texts.TryAdd(id, text));
            }
        }
        tables.NpcNames.UnionWith(Wire.NpcNames.NamesOf(tables.Rows<unit_data>().Values, unit => texts.GetValueOrDefault(unit.Meta_name_localkey)));
        foreach (item_data item in tables.Rows<item_data>().Values)
            tables.ItemNames[item.Meta_id] = texts.GetValueOrDefault(item.ItemName_localkey, "");
        return realmConfig is null ? tables : new(tables) { Config = realmConfig };
    }

    /// <summary>Returns a checksum of the tables, the configuration and the grounds in the built content, which a realm reads only when it starts.</summary>
    internal static string ChecksumOf(string contentFolder) => !Directory.Exists(contentFolder) ? ""
        : string.Concat(Directory.EnumerateFiles(contentFolder, "*.ardo", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Where(pack => Path.GetFileNameWithoutExtension(pack) is "meta_data" or "ardo" or "navmesh")
            .Select(pack => Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(pack)))));

    public GameData() { }

    internal GameData(GameData tables)
    {
        m_rows = tables.m_rows;
        m_grounds = tables.m_grounds;
        Templates = tables.Templates;
        NpcNames = tables.NpcNames;
        ItemNames = tables.ItemNames;
    }

    public HashSet<string> NpcNames { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The items' names by ID, for sorting.</summary>
    public Dictionary<int, string> ItemNames { get; } = [];

    /// <summary>Keys of the effects and projectiles that clients can show, without the leading "bundle/".</summary>
    public HashSet<string> Templates { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Whether the key names an effect or a projectile. The leading "bundle/" is optional.</summary>
    public bool IsTemplate(string key) => Templates.Contains(key.StartsWith(Root, StringComparison.OrdinalIgnoreCase) ? key[Root.Length..] : key);

    /// <summary>Returns a zone's ground by the name of its navigation mesh; null if there is none.</summary>
    public Ground? FindGround(string? name) => name is null ? null : m_grounds.GetValueOrDefault(name)?.Value;

    /// <summary>Adds the rows of a table. Rows whose ID exists already are ignored.</summary>
    public void Add(TableContainer table) => table.Accept(new Adder(m_rows));

    public T? Find<T>(int id) where T : Record => Rows<T>().GetValueOrDefault(id);

    /// <summary>Returns the first action that the tables define for entering a trigger; null if there is none. It shows what kind of trigger this is.</summary>
    public activate_info? ActivationOf(trigger_data place) => Find<activate_data>(place.Active_in)?.Data?.FirstOrDefault();

    public IReadOnlyDictionary<int, T> Rows<T>() where T : Record => m_rows.TryGetValue(typeof(T), out object? rows) ? (Dictionary<int, T>)rows : [];

    static string? TemplateName(string entry)
    {
        int root = entry.IndexOf(Root, StringComparison.OrdinalIgnoreCase);
        if (root < 0 || !entry.EndsWith(TemplateEnding, StringComparison.OrdinalIgnoreCase))
            return null;
        string key = entry[(root + Root.Length)..^TemplateEnding.Length];
        return key.StartsWith("effect/", StringComparison.OrdinalIgnoreCase) || key.StartsWith("projectile/", StringComparison.OrdinalIgnoreCase) ? key : null;
    }

    void AddTable(string name, byte[] bytes)
    {
        // Packs contain file names in lower case.
        string? known = Tables.Names.FirstOrDefault(t => t.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (known is not null)
            Add(Records.Read(bytes, Tables.Create(known)!));
    }

    /// <summary>
    /// Reads a zone's ground only when it is needed, since most zones are empty most of the time. The pack's bytes stay in memory, because the file may have
    /// been replaced by then.
    /// </summary>
    static Lazy<Ground> Unread(byte[] pack, string entry) => new(() =>
    {
        using ZipArchive archive = new(new MemoryStream(pack));
        return Ground.Read(Bytes(archive.GetEntry(entry)!));
    });

    static byte[] Bytes(ZipArchiveEntry entry)
    {
        using Stream stream = entry.Open();
        using MemoryStream bytes = new();
        stream.CopyTo(bytes);
        return bytes.ToArray();
    }

    sealed class Adder(Dictionary<Type, object> all) : ITableVisitor
    {
        public void Visit<T>(Dictionary<int, T> rows) where T : Record
        {
            if (!all.TryGetValue(typeof(T), out object? known))
                all[typeof(T)] = known = new Dictionary<int, T>();
            foreach ((int id, T row) in rows)
                ((Dictionary<int, T>)known).TryAdd(id, row);
        }
    }
}
