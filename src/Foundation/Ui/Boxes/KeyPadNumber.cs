
namespace Ardo.Ui;

/// <summary>One of several numbers of a window, for the key pad.</summary>
public sealed class KeyPadNumber(Func<long> read) : IKeyPadUser
{
    public long GetValue() => read();

    public static void Toggle(
        Func<long> read, Action<long> write, long most, Vector3 position = default, bool auctionMoney = false, bool auctionPrice = false) =>
        Toggle(new KeyPadNumber(read), write, most, position, auctionMoney, auctionPrice);

    /// <summary>Opens the pad for a number, which begins anew, since digits are put behind what stands there; or closes the one that it has.</summary>
    public static void Toggle(
        IKeyPadUser owner, Action<long> write, long most, Vector3 position = default, bool auctionMoney = false, bool auctionPrice = false)
    {
        if (UIManager.Instance is not { } windows) return;
        if (windows.Get<KeyPadUI>(eUI_TYPE.KeyPad)?.IsFor(write) == true)
        {
            windows.Close(eUI_TYPE.KeyPad);
            return;
        }
        windows.Open<KeyPadUI, KeyPadUI.Param>(eUI_TYPE.KeyPad, new(write, null, owner, position, auctionMoney, most, auctionPrice));
        write(0);
    }
}
