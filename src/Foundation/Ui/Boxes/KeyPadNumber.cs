
namespace Ardo.Ui;

/// <summary>One of several numbers of a window, for the key pad.</summary>
public sealed class KeyPadNumber(Func<long> read) : IKeyPadUser
{
    public long GetValue() => read();

    /// <summary>Opens the pad for this number, or closes the one that is open.</summary>
    public static void Toggle(Func<long> read, Action<long> write, long most, Vector3 position = default, bool auctionMoney = false, bool auctionPrice = false)
    {
        if (UIManager.Instance is not { } windows) return;
        if (windows.IsOpenUI(eUI_TYPE.KeyPad)) windows.Close(eUI_TYPE.KeyPad);
        else windows.Open<KeyPadUI, KeyPadUI.Param>(eUI_TYPE.KeyPad, new(write, null, new KeyPadNumber(read), position, auctionMoney, most, auctionPrice));
    }
}
