namespace Ardo.Ui;

/// <summary>A number that the key pad writes: whose it is, and which of his.</summary>
public sealed class KeyPadNumber(object owner, string name, Func<long> read) : IKeyPadUser
{
    /// <summary>It may be gone before the pad is.</summary>
    public object Owner => owner;

    public string Name => name;

    public long GetValue() => read();

    /// <summary>Whether the pad writes this number now, and no other one of the same window.</summary>
    public static bool IsWritten(object owner, string name) =>
        UIManager.Instance?.Get<KeyPadUI>(eUI_TYPE.KeyPad)?.User is KeyPadNumber number && (number.Owner, number.Name) == (owner, name);

    /// <summary>Opens the pad for a number, which begins anew, since digits are put behind what stands there; or closes the one that it has.</summary>
    public static void Toggle(
        object owner, string name, Func<long> read, Action<long> write, long most, Vector3 position = default, bool auctionMoney = false,
        bool auctionPrice = false)
    {
        if (UIManager.Instance is not { } windows) return;
        if (IsWritten(owner, name))
        {
            windows.Close(eUI_TYPE.KeyPad);
            return;
        }
        KeyPadNumber number = new(owner, name, read);
        windows.Open<KeyPadUI, KeyPadUI.Param>(eUI_TYPE.KeyPad, new(write, null, number, position, auctionMoney, most, auctionPrice));
        write(0);
    }
}
