namespace Ardo.Ui;

/// <summary>On a control that is locked until what lies behind it opens.</summary>
public interface ILock
{
    bool Open { get; }
}
