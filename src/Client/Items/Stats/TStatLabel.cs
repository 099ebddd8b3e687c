namespace Ardo.Items;

/// <summary>Base of the labels for a stat, which is identified by a key of type <typeparamref name="T"/>.</summary>
public abstract class TStatLabel<T> : FormattedValueLabelBase
{
    T? m_statClassification;
    string m_strStatName = "";

    public T? StatClassification { get => m_statClassification; set => m_statClassification = value; }

    /// <summary>Name to show instead of the stat's name; empty to show the stat's name.</summary>
    public string StrStatName { get => m_strStatName; set => m_strStatName = value; }
}
