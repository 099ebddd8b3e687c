namespace Ardo.Ui;

/// <summary>Owns the number that a key pad edits.</summary>
public interface IKeyPadUser
{
    long GetValue();
}
