System.Console.WriteLine("Gildenrow");
