namespace Ardo.Items;

/// <summary>The line of one kind of value.</summary>
public abstract class TStatLabel<T> : FormattedValueLabelBase
{
    T? m_statClassification;
    string m_strStatName = "";

    public T? StatClassification { get => m_statClassification; set => m_statClassification = value; }

    /// <summary>Stands in for the usual name.</summary>
    public string StrStatName { get => m_strStatName; set => m_strStatName = value; }
}
