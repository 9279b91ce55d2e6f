using System.Globalization;

namespace Quenmark.Frameworks.Ostrel.Compiler;

public enum Tokens
{
    Error, EndOfText, Number, Identifier, Dot, Dollar, And, Or, Not,
    LessThan, LessThanEqual, GreaterThan, GreaterThanEqual, Equal, NotEqual,
    Plus, Minus, Times, Divide, Power, LeftParenthesis, RightParenthesis, Comma,
}

/// <summary>Cuts a formula into tokens. What belongs to none is passed over in silence.</summary>
public sealed class Scanner(string source)
{
    int _position;

    /// <summary>The value of the last number.</summary>
    public double number { get; private set; }

    /// <summary>The name of the last identifier.</summary>
    public string text { get; private set; } = "";

    public Tokens Next()
    {
        while (_position < source.Length)
        {
            var first = source[_position];
            if (char.IsAsciiDigit(first))
                return Number();
            if (IsLetter(first))
                return Identifier();
            _position++;
            if (Operator(first) is { } found)
                return found;
        }
        return Tokens.EndOfText;
    }

    Tokens Number()
    {
        var start = _position;
        SkipDigits();
        if (_position < source.Length && source[_position] == '.')
        {
            _position++;
            SkipDigits();
        }
        number = double.Parse(source.AsSpan(start, _position - start), NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture);
        return Tokens.Number;
    }

    void SkipDigits()
    {
        while (_position < source.Length && char.IsAsciiDigit(source[_position]))
            _position++;
    }

    Tokens Identifier()
    {
        var start = _position;
        while (_position < source.Length && (IsLetter(source[_position]) || char.IsAsciiDigit(source[_position])))
            _position++;
        // Names that the code writes are interned too: equal ones are then one object and compare at once.
        text = string.Intern(source[start.._position]);
        return Tokens.Identifier;
    }

    static bool IsLetter(char character) => char.IsAsciiLetter(character) || character == '_';

    Tokens? Operator(char first) => first switch
    {
        '.' => Tokens.Dot,
        '$' => Tokens.Dollar,
        '+' => Tokens.Plus,
        '-' => Tokens.Minus,
        '*' => Tokens.Times,
        '/' => Tokens.Divide,
        '^' => Tokens.Power,
        '(' => Tokens.LeftParenthesis,
        ')' => Tokens.RightParenthesis,
        ',' => Tokens.Comma,
        '<' => Follows('=') ? Tokens.LessThanEqual : Tokens.LessThan,
        '>' => Follows('=') ? Tokens.GreaterThanEqual : Tokens.GreaterThan,
        '!' => Follows('=') ? Tokens.NotEqual : Tokens.Not,
        '=' when Follows('=') => Tokens.Equal,
        '&' when Follows('&') => Tokens.And,
        '|' when Follows('|') => Tokens.Or,
        _ => null,
    };

    bool Follows(char second)
    {
        if (_position == source.Length || source[_position] != second)
            return false;
        _position++;
        return true;
    }
}
