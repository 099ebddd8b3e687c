namespace Ardo.Ui;

/// <summary>A number that is edited with the key pad.</summary>
public sealed class KeyPadNumber(Component owner, Func<long> read) : IKeyPadUser
{
    PressDebounce m_press;

    /// <summary>The window or component that shows the number. It can be destroyed while the key pad is still open.</summary>
    public Component Owner => owner;

    public long GetValue() => read();

    /// <summary>Whether the key pad is open for the number of this owner.</summary>
    public static bool IsWritten(Component owner) => Written(owner) is not null;

    static KeyPadNumber? Written(Component owner) =>
        UIManager.Instance?.Get<KeyPadUI>(eUI_TYPE.KeyPad)?.User is KeyPadNumber number && number.Owner == owner ? number : null;

    /// <summary>
    /// Opens the key pad for a number, or closes it if it is already open for this number. Resets the number when it opens, because the key pad appends digits.
    /// </summary>
    public static void Toggle(
        Component owner, Func<long> read, Action<long> write, long most, Vector3 position = default, bool auctionMoney = false,
        bool auctionPrice = false)
    {
        if (UIManager.Instance is not { } windows) return;
        if (Written(owner) is { } written)
        {
            // A double click on the number only opens the key pad.
            if (written.m_press.Take()) windows.Close(eUI_TYPE.KeyPad);
            return;
        }
        KeyPadNumber number = new(owner, read);
        number.m_press.Take();
        windows.Open<KeyPadUI, KeyPadUI.Param>(eUI_TYPE.KeyPad, new(write, null, number, position, auctionMoney, most, auctionPrice));
        write(0);
    }
}
