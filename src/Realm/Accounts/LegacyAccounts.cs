/*
 * Walks the file's tree of accounts, characters and items, enters them into an empty store and
 * saves them together. Content that can't be read undoes the whole import. In both cases the file
 * is moved aside, so that the next call finds none.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ardo.Realm.Accounts;

/// <summary>Imports accounts from the JSON file of versions without a database, once. The file is renamed afterwards.</summary>
static class LegacyAccounts
{
    public static void TakeOver(string folder, AccountStore store, Action<string> tell)
    {
        string file = Path.Combine(folder, "accounts.json");
        if (!File.Exists(file))
            return;
        string aside = file + ".old";
        // If an earlier import was interrupted after it was saved, the accounts are in the store already.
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
                // A missing "Characters" gets here as a NullReferenceException, an item with id 0
                // or a repeated id as the InvalidOperationException of ItemList.Add.
                store.Changes.RollBack();
                aside = file + ".damaged";
                tell($"The accounts in {file} can't be read ({e.Message}), so nobody was taken over. The file is now {aside}.");
            }
        }
        // Not reached after other errors, such as an IOException during reading; the file then
        // keeps its name.
        File.Move(file, aside, true);
    }

    static void TakeOver(JsonNode from, AccountStore store)
    {
        Account account = Read<Account>(from);
        store.Enter(account);
        foreach (JsonNode? each in from["Characters"]!.AsArray())
        {
            // The character has no store yet, so its item list starts empty and records no
            // changes. Character.Attach marks the items as changed later, because there is no
            // saved data.
            Character character = Read<Character>(each!);
            foreach (JsonNode? item in each!["Items"]!.AsArray())
                character.Items.Add(Read<Item>(item!));
            store.Enter(account, character);
        }
    }

    static T Read<T>(JsonNode from) => (T)SavedJson.Read(JsonSerializer.SerializeToUtf8Bytes(from), typeof(T));
}
