using Quenmark.Frameworks.Ostrel.SyntaxTree;

namespace Quenmark.Frameworks.Ostrel.Compiler;

/// <summary>Builds the tree of a formula. Numbers and conditions are two kinds, each with its own places.</summary>
public sealed class Parser
{
    // Far above any formula that people write, and low enough for the stack.
    const int MostTokens = 1000;

    // Logic binds loosest, and its two operators alike; a sign binds looser than a power: -2 ^ 2 is -4.
    const int Logic = 1, Comparison = 2, Sum = 3, Product = 4, Sign = 5, Power = 6;

    readonly Scanner _scanner;
    Tokens _next;
    int _tokens;

    Parser(string source)
    {
        _scanner = new Scanner(source);
        Advance();
    }

    /// <summary>The formula's tree, or none when the text isn't a formula.</summary>
    public static Expression? Parse(string source)
    {
        var parser = new Parser(source);
        var tree = parser.Read(Logic);
        return parser._next == Tokens.EndOfText ? tree : null;
    }

    void Advance() => _next = ++_tokens > MostTokens ? Tokens.Error : _scanner.Next();

    bool Take(Tokens token)
    {
        if (_next != token)
            return false;
        Advance();
        return true;
    }

    Expression? Read(int loosest)
    {
        var left = Operand();
        while (left != null && Level(_next) is var level && level >= loosest)
        {
            var sign = _next;
            Advance();
            var right = Read(level == Power ? Power : level + 1);
            left = right == null ? null : Join(left, sign, level, right);
        }
        return left;
    }

    static int Level(Tokens token) => token switch
    {
        Tokens.And or Tokens.Or => Logic,
        >= Tokens.LessThan and <= Tokens.NotEqual => Comparison,
        Tokens.Plus or Tokens.Minus => Sum,
        Tokens.Times or Tokens.Divide => Product,
        Tokens.Power => Power,
        _ => 0,
    };

    static Expression? Join(Expression left, Tokens sign, int level, Expression right)
    {
        if (left.isCondition != (level == Logic) || right.isCondition != (level == Logic))
            return null;
        return sign switch
        {
            Tokens.And => new BooleanExpression(left, BooleanOperator.And, right),
            Tokens.Or => new BooleanExpression(left, BooleanOperator.Or, right),
            Tokens.LessThan => new ComparisonExpression(left, ComparisonOperator.LessThan, right),
            Tokens.LessThanEqual => new ComparisonExpression(left, ComparisonOperator.LessThanOrEqual, right),
            Tokens.Equal => new ComparisonExpression(left, ComparisonOperator.Equal, right),
            Tokens.NotEqual => new ComparisonExpression(left, ComparisonOperator.NotEqual, right),
            Tokens.GreaterThanEqual => new ComparisonExpression(left, ComparisonOperator.GreaterThanOrEqual, right),
            Tokens.GreaterThan => new ComparisonExpression(left, ComparisonOperator.GreaterThan, right),
            Tokens.Plus => new ArithmeticExpression(left, ArithmeticOperator.Add, right),
            Tokens.Minus => new ArithmeticExpression(left, ArithmeticOperator.Subtract, right),
            Tokens.Times => new ArithmeticExpression(left, ArithmeticOperator.Multiply, right),
            Tokens.Divide => new ArithmeticExpression(left, ArithmeticOperator.Divide, right),
            _ => new ArithmeticExpression(left, ArithmeticOperator.Power, right),
        };
    }

    Expression? Operand()
    {
        if (Take(Tokens.Minus))
            return Read(Sign) is { isCondition: false } number ? new Negative(number) : null;
        if (Take(Tokens.Not))
            return Read(Comparison) is { isCondition: true } condition ? new Negate(condition) : null;
        if (Take(Tokens.LeftParenthesis))
            return Read(Logic) is { } inner && Take(Tokens.RightParenthesis) ? inner : null;
        if (Take(Tokens.Dollar))
            return ObjectReference();
        if (_next == Tokens.Number)
        {
            var value = _scanner.number;
            Advance();
            return new Constant(value);
        }
        if (Name() is not { } name)
            return null;
        return Take(Tokens.LeftParenthesis) ? Call(name) : new VariableReference(name);
    }

    string? Name()
    {
        var name = _scanner.text;
        return Take(Tokens.Identifier) ? name : null;
    }

    ObjectReference? ObjectReference() =>
        Name() is { } owner && Take(Tokens.Dot) && Name() is { } variable ? new ObjectReference(owner, variable) : null;

    FunctionCall? Call(string name)
    {
        var parameters = new List<Expression>();
        do
        {
            if (Read(Logic) is not { } parameter)
                return null;
            parameters.Add(parameter);
        }
        while (Take(Tokens.Comma));
        return Take(Tokens.RightParenthesis) ? new FunctionCall(name, [.. parameters]) : null;
    }
}
