using System.Text.Json;

namespace Ardo.Realm.Accounts;

/// <summary>All accounts, in memory and in one file that is replaced as a whole.</summary>
public sealed class AccountStore
{
    private static readonly JsonSerializerOptions s_format = new() { WriteIndented = true };

    private readonly string m_file;
    private readonly Content m_content;
    private readonly Dictionary<string, Account> m_accounts;
    private readonly HashSet<string> m_names;

    public AccountStore(string folder)
    {
        m_file = Path.Combine(folder, "accounts.json");
        m_content = File.Exists(m_file) ? JsonSerializer.Deserialize<Content>(File.ReadAllText(m_file), s_format)! : new();
        m_accounts = m_content.Accounts.ToDictionary(a => a.UserId);
        m_names = new(m_content.Accounts.SelectMany(a => a.Characters).Select(c => c.Name), StringComparer.OrdinalIgnoreCase);
    }

    public Account? Find(string userId) => m_accounts.GetValueOrDefault(userId);

    public Account? Find(long id) => m_content.Accounts.Find(a => a.Id == id);

    public Account Add(string userId, Password password)
    {
        Account account = new() { Id = NextId(), UserId = userId, Password = password };
        m_content.Accounts.Add(account);
        m_accounts.Add(userId, account);
        Save();
        return account;
    }

    public bool IsNameTaken(string name) => m_names.Contains(name);

    /// <summary>A number that no account, character or item has had.</summary>
    public long NextId() => ++m_content.LastId;

    public void Add(Account account, Character character)
    {
        character.Id = NextId();
        account.Characters.Add(character);
        m_names.Add(character.Name);
        Save();
    }

    public void Remove(Account account, Character character)
    {
        account.Characters.Remove(character);
        m_names.Remove(character.Name);
        Save();
    }

    public void Save() => PrivateFile.Write(m_file, JsonSerializer.Serialize(m_content, s_format));

    private sealed class Content
    {
        public long LastId { get; set; }
        public List<Account> Accounts { get; set; } = [];
    }
}
