using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ardo.Realm.Accounts;

/// <summary>The one file in which accounts were kept before there was a database. It is taken over once, and then put aside.</summary>
static class LegacyAccounts
{
    public static void TakeOver(string folder, AccountStore store, Action<string> tell)
    {
        string file = Path.Combine(folder, "accounts.json");
        if (!File.Exists(file))
            return;
        string aside = file + ".old";
        // A realm that died on the way has them already.
        if (store.IsEmpty)
        {
            try
            {
                JsonNode content = JsonNode.Parse(File.ReadAllText(file))!;
                store.StartFrom((long)content["LastId"]!);
                foreach (JsonNode? account in content["Accounts"]!.AsArray())
                    TakeOver(account!, store);
                store.Changes.Save();
            }
            catch (Exception e) when (e is JsonException or NullReferenceException or InvalidOperationException or FormatException)
            {
                store.Changes.RollBack();
                aside = file + ".damaged";
                tell($"The accounts in {file} can't be read ({e.Message}), so nobody was taken over. The file is now {aside}.");
            }
        }
        File.Move(file, aside, true);
    }

    static void TakeOver(JsonNode from, AccountStore store)
    {
        Account account = Read<Account>(from);
        store.Enter(account);
        foreach (JsonNode? each in from["Characters"]!.AsArray())
        {
            Character character = Read<Character>(each!);
            foreach (JsonNode? item in each!["Items"]!.AsArray())
                character.Items.Add(Read<Item>(item!));
            store.Enter(account, character);
        }
    }

    static T Read<T>(JsonNode from) => (T)SavedJson.Read(JsonSerializer.SerializeToUtf8Bytes(from), typeof(T));
}
