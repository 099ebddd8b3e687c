namespace Ardo.Realm.Accounts;

/// <summary>A single value that is restored if a transaction fails.</summary>
public sealed class RollbackValue<T>(T value) : RollbackBase
{
    T m_value = value, m_before = value;

    public T Value
    {
        get => m_value;
        set
        {
            Change();
            m_value = value;
        }
    }

    protected override void Remember() => m_before = m_value;

    protected override void Restore() => m_value = m_before;

    protected override void Forget() { }
}
