namespace Ardo.Ui;

/// <summary>The line of one kind of value.</summary>
public abstract class TStatLabel<T> : FormattedValueLabelBase
{
    public T? StatClassification { get; set; }

    public string StrStatName { get; set; } = "";
}
