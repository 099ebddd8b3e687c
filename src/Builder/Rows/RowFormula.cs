using System.Globalization;

namespace Ardo.Builder.Rows;

/// <summary>Works out formulas like "300*n + 60*n^2" with + − * / % ^ and brackets, rounded to a whole number.</summary>
public sealed class RowFormula
{
    private readonly string _text;
    private readonly int _n;
    private int _at;

    private RowFormula(string text, int n) => (_text, _n) = (text.Replace(" ", ""), n);

    public static long? Value(string text, int n)
    {
        var formula = new RowFormula(text, n);
        double value = formula.Sum();
        return formula._at == formula._text.Length && double.IsFinite(value) ? (long)Math.Round(value, MidpointRounding.AwayFromZero) : null;
    }

    private double Sum()
    {
        double value = Product();
        while (true)
        {
            if (Take('+')) value += Product();
            else if (Take('-')) value -= Product();
            else return value;
        }
    }

    private double Product()
    {
        double value = Power();
        while (true)
        {
            if (Take('*')) value *= Power();
            else if (Take('/')) value /= Power();
            else if (Take('%')) value %= Power();
            else return value;
        }
    }

    private double Power()
    {
        double value = Single();
        return Take('^') ? Math.Pow(value, Power()) : value;
    }

    private double Single()
    {
        if (Take('n')) return _n;
        if (Take('-')) return -Single();
        if (Take('(')) return Sum() is var value && Take(')') ? value : double.NaN;
        int from = _at;
        while (_at < _text.Length && (char.IsAsciiDigit(_text[_at]) || _text[_at] == '.')) _at++;
        return double.TryParse(_text.AsSpan(from, _at - from), CultureInfo.InvariantCulture, out double number) ? number : double.NaN;
    }

    private bool Take(char sign)
    {
        if (_at == _text.Length || _text[_at] != sign) return false;
        _at++;
        return true;
    }
}
