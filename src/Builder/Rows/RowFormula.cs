/*
 * Moves a cursor through the text once, with one method for each level of precedence: Sum calls
 * Product, Product calls Power, Power calls Single, and Single calls Sum again for parentheses.
 * Each leaves the cursor behind what it used, so every evaluation needs a new instance.
 */
using System.Globalization;

namespace Ardo.Builder.Rows;

/// <summary>Evaluates formulas like "300*n + 60*n^2" with + − * / % ^ and parentheses. The result is rounded to an integer.</summary>
public sealed class RowFormula
{
    readonly string m_text;
    readonly int m_n;
    int m_at;

    RowFormula(string text, int n) => (m_text, m_n) = (text.Replace(" ", ""), n);

    /// <summary>
    /// Null means that text was left over or the result is not finite: 2n leaves the n unread, and
    /// 1/0 is infinite. Halves are rounded away from zero, so 2.5 gives 3 and -2.5 gives -3.
    /// </summary>
    public static long? Value(string text, int n)
    {
        var formula = new RowFormula(text, n);
        double value = formula.Sum();
        return formula.m_at == formula.m_text.Length && double.IsFinite(value) ? (long)Math.Round(value, MidpointRounding.AwayFromZero) : null;
    }

    double Sum()
    {
        double value = Product();
        while (true)
        {
            if (Take('+')) value += Product();
            else if (Take('-')) value -= Product();
            else return value;
        }
    }

    double Product()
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

    double Power()
    {
        double value = Single();
        // The exponent is read by Power again, so 2^3^2 is 2^9 = 512.
        return Take('^') ? Math.Pow(value, Power()) : value;
    }

    double Single()
    {
        if (Take('n')) return m_n;
        // The minus binds tighter than ^: with n = 3, -n^2 is (-3)^2 = 9.
        if (Take('-')) return -Single();
        if (Take('(')) return Sum() is var value && Take(')') ? value : double.NaN;
        int from = m_at;
        while (m_at < m_text.Length && (char.IsAsciiDigit(m_text[m_at]) || m_text[m_at] == '.')) m_at++;
        return double.TryParse(m_text.AsSpan(from, m_at - from), CultureInfo.InvariantCulture, out double number) ? number : double.NaN;
    }

    bool Take(char sign)
    {
        if (m_at == m_text.Length || m_text[m_at] != sign) return false;
        m_at++;
        return true;
    }
}
